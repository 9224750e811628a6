// How a person steams.
#pragma once
class Cook;

void steamFood(Cook& cook);    // the next thing to do, when its time has come
