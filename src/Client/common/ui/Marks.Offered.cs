namespace Foothold.Client;

// Components that exist only for their names
public sealed class UI_BuildingSelectMenu : Component;

public sealed class UI_IconSkill : Component;

public sealed class UI_ShipSmallScrollItem : Component;

public sealed class UI_TechListScrollItem : Component;

public sealed class UI_UseDiamond : Component;

public sealed class UI_PopupShipArrange : Component;

public sealed class UI_PopupShipSelect : Component;

public sealed class UI_PopupTech : Component;

public sealed class ui_popupbuildinginfo : Component;

public sealed class qz_dropunitbuttonscript : Component;

public sealed class qz_fixUIOnWorldPosition : Component;

public sealed class ShipSkills : Component;

public sealed class Wounded : Component;

public sealed class qz_missionitem : Component;

public sealed class qz_lobbynotice : Component;
