namespace Foothold.Client;

public sealed partial class qz_popupReplayList
{
    public void ShowATKLog() => Show(Attacks);

    public void ShowDEFLog() => Show(Defences);

    public void ShowPVELog() => Show(All);

    public void EmptyList() => scrollContent.Count = 0;

    /// <summary>Sample reports, for showing the window on its own.</summary>
    static Json Samples =>
        Json.Parse(
            """
            {"reports":[
            {"my_side":"A","def_nick":"Oberst Falk","def_lv":31,"atk_star_cnt":2,"atk_dest_per":"74","atk_delta_medal":21,"stolen_res_0":84200,"stolen_res_1":31750,"stolen_res_2":12900,"atk_dead_unit_json":"[{\"id\":0,\"dead\":18},{\"id\":10,\"dead\":3},{\"id\":2,\"dead\":9},{\"id\":1,\"dead\":4},{\"id\":3,\"dead\":2},{\"id\":0,\"dead\":1}]","reg_date":1700000000,"replay_idx":3},
            {"my_side":"A","def_nick":"Mara K.","def_lv":28,"atk_star_cnt":0,"atk_dest_per":"38","atk_delta_medal":-17,"stolen_res_0":6300,"atk_dead_unit_json":"[{\"id\":0,\"dead\":40}]","reg_date":1699990000,"replay_idx":-1},
            {"my_side":"D","atk_nick":"Admiral Bo","atk_lv":33,"atk_star_cnt":1,"atk_dest_per":"52","def_delta_medal":-12,"stolen_res_0":48000,"atk_dead_unit_json":"[{\"id\":1,\"dead\":8}]","reg_date":1699980000,"replay_idx":4,"revenge_cnt":0}]}
            """
        );
}
