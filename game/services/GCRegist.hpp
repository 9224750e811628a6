// Tells the games service how far each achievement has come.
#pragma once

struct GCRegist {
    static void Regist(int recipeNum, int goldNum, int cookNum, int combiNum, int discoverNum);
};
