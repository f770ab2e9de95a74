namespace Foothold.Stage;

/// <summary>All active components that handle one event, in the order in which they became active.</summary>
sealed class EventListeners(World world, LifecycleEvents moment)
{
    readonly List<Component> members = [];

    public void Add(Component component)
    {
        if ((component.Listed & moment) != 0)
            return;
        component.Listed |= moment;
        members.Add(component);
    }

    /// <summary>
    /// Notifies all members, and drops those that are no longer active. Members added meanwhile are notified from the next time
    /// on.
    /// </summary>
    public void Call()
    {
        int kept = 0;
        int count = members.Count;
        int at = 0;
        for (; at < count; at++)
        {
            var member = members[at];
            if (!member.IsLive)
            {
                member.Listed &= ~moment;
                continue;
            }
            if (kept < at)
                members[kept] = member;
            kept++;
            if (member.WasStarted)
                world.Call(member, moment);
        }
        if (kept == at)
            return;
        for (; at < members.Count; at++)
            members[kept++] = members[at];
        members.RemoveRange(kept, members.Count - kept);
    }
}
