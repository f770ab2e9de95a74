using EquipSortType = Foothold.Client.UI_PopupEquipListView.EquipSortType;

namespace Foothold.Client;

/// <summary>Who wears equipment in three places: every soldier of a kind, or one building.</summary>
abstract class Wearer
{
    /// <summary>
    /// What a piece names that is worn here. Units and buildings count on their own: compare it only with pieces of the same kind.
    /// </summary>
    public abstract int Id { get; }

    /// <summary>Its row in the table, for which a piece may be made.</summary>
    public abstract int Row { get; }

    /// <summary>"Man", "AC", "Tank" or "Bld", in any case of letters.</summary>
    public abstract string Kind { get; }

    /// <summary>What the player's data say of it, with what is worn.</summary>
    protected abstract Json? Record { get; }

    /// <summary>What the record calls each of the places, without its number.</summary>
    protected abstract string Slot { get; }

    /// <summary>The order in which its list was seen last, for as long as the game runs.</summary>
    public abstract EquipSortType Order { get; set; }

    // What the player reads when there is no record, and when a piece is made for another kind. Buildings say nothing
    public virtual string NoRecord => "";
    public virtual string OtherKind => "";

    public bool Exists => Record is not null;

    /// <summary>The number of the piece in a place, or 0.</summary>
    public int At(int slot) => Math.Max(0, Record?[$"{Slot}{slot}"].Int ?? 0);

    public Json? ItemAt(int slot) => At(slot) > 0 ? UserData.GetUserEquipParts(At(slot)) : null;

    /// <summary>The question before a piece is put on.</summary>
    public virtual string AskFor(Json item, int slot) => Lang.Get("ui_ask_equip_parts", KitWords.NameOf(item), item["lv"].Text);

    // Both send it, take the answer into the player's record, and then call back
    public abstract void Equip(int item, int slot, Action done);
    public abstract void Unequip(int item, Action done);

    /// <summary>Sums up anew what the pieces add: one of them is better than before.</summary>
    public abstract void Recount();
}
