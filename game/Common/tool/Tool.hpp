// What all tool components share. A tool is started with one call and polled; it never destroys itself.
#pragma once
#include "engine/Component.hpp"

// These warn when the answer is no.
bool isModelGiven(Ref<Object> model);
bool isTemplateGiven(Template<> model);

// A copy that stands at its parent's zero, unturned and of size 1.
Ref<Object> copyOnto(Template<> model, Ref<Object> parent);

// The locator of this number; none, with a warning, when there is no such one.
Ref<Object> locatorAt(const List<Ref<Object>>& locators, int number);

template <class T> class Tool : public Component {
public:
    // The copy keeps the turn and the size that its template has in the world; only its place counts in the parent's space.
    static Ref<T> Entry(Template<> res, Ref<Object> parent, vec3 pos)
    {
        if (!isTemplateGiven(res)) return {};

        const Ref<Object> made = copy(res);
        made->setParent(parent);
        made->position = pos;

        const Ref<T> tool = made->need<T>();
        tool->entered();
        return tool;
    }
    static Ref<T> Entry(Template<> res, Ref<Object> parent, float pos_x, float pos_y, float pos_z)
    {
        return Entry(res, parent, {pos_x, pos_y, pos_z});
    }

    // On the object itself, and also below it.
    static Ref<T> GetComponent(Ref<Object> obj) { return obj ? obj->get<T>() : Ref<T>(); }
    static Ref<T> Get_Component(Ref<Object> in_objModel) { return isModelGiven(in_objModel) ? in_objModel->getBelow<T>() : Ref<T>(); }

    void entered() {}    // a tool's own last word in Entry()
};
