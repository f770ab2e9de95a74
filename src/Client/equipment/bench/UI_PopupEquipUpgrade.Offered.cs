namespace Foothold.Client;

public sealed partial class UI_PopupEquipUpgrade
{
    /// <summary>Calculates the price of a piece's next level, and what the player is short of; negative if some is left over.</summary>
    /// <param name="itemJson">The piece; null for the one in the window.</param>
    /// <param name="userMatJson">The supplies to count with; null for the player's own.</param>
    public void CalcUpgradeCost(
        Json? itemJson,
        SpecEquipParts.Info? specEquip,
        Json? userMatJson,
        out int costGold,
        out int costMatCount,
        out int insufficientGold,
        out int insufficientMat,
        out bool isMaxLevel
    )
    {
        itemJson ??= UserData.GetUserEquipParts(cur_equip_parts_idx)!;
        specEquip ??= SpecEquipParts.GetSpecWithId(itemJson.ItemType);
        (costGold, costMatCount, insufficientMat, isMaxLevel) = CalcUpgradeCost(itemJson, specEquip);
        insufficientGold = isMaxLevel ? 0 : costGold - (int)Res.resource[0];
        if (userMatJson is not null && !isMaxLevel)
            insufficientMat = costMatCount - userMatJson[$"id{specEquip.upgrade_parts}"].Int;
    }
}
