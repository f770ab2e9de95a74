namespace Foothold.Stage;

/// <summary>On or off. Of several in one group, one at a time is on.</summary>
public class Toggle : Button
{
    public event Action<bool>? Changed;

    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Remove(this);
            field = value;
            field?.Add(this);
        }
    }

    public bool IsOn
    {
        get;
        set
        {
            // The one that is on in a group goes off when another one comes on
            if (field == value || !value && Group?.On == this)
                return;
            field = value;
            if (value)
                Group?.Choose(this);
            OnChanged();
            Changed?.Invoke(value);
        }
    }

    /// <summary>It changes in any case; somebody may look at it later.</summary>
    public override bool IsAnswered => true;

    protected virtual void OnChanged() { }

    protected override void OnTapped()
    {
        IsOn = !IsOn;
        base.OnTapped();
    }

    protected override void OnDestroyed() => Group?.Remove(this);
}
