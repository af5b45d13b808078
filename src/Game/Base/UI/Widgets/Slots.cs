namespace Ravok.Game;

/// <summary>Rows of like places in a window, such as rewards: the first ones show something, the others are hidden.</summary>
static class Slots
{
    public static void Fill<TSlot>(IReadOnlyList<TSlot> slots, int count, Action<TSlot, int>? show = null) where TSlot : Component
    {
        for (int i = 0; i < slots.Count; i++)
        {
            slots[i].Object.Active = i < count;
            if (i < count) show?.Invoke(slots[i], i);
        }
    }

    public static void Fill<TSlot, TEntry>(IReadOnlyList<TSlot> slots, IReadOnlyList<TEntry> entries, Action<TSlot, TEntry> show) where TSlot : Component =>
        Fill(slots, entries.Count, (slot, i) => show(slot, entries[i]));

    /// <summary>Adds numbered copies of a hidden template to the list until it has that many.</summary>
    public static void Grow<TSlot>(List<TSlot> slots, int count, TSlot template, Transform? parent) where TSlot : Component
    {
        while (slots.Count < count)
        {
            SceneObject copy = Scenes.Clone(template.Object, parent);
            copy.Name = $"{template.Name}{slots.Count}";
            slots.Add(copy.Get<TSlot>()!);
        }
    }
}
