using System.Diagnostics;
using System.Globalization;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;

namespace Foothold.Bench;

/// <summary>A large village with its army, its fleet and everything that moves there on its own.</summary>
sealed class Village : Home
{
    public Village(string content, Screen screen)
        : base(content, screen) =>
        Console.WriteLine(
            string.Create(
                CultureInfo.InvariantCulture,
                $"a village of {Building.bldList.Count} objects loads in {LoadSeconds:0.0} s, not counting deliberate pauses"
            )
        );

    /// <summary>Shows or hides everything that is only decoration, such as people and animals.</summary>
    public void ShowAmbience(bool show) => World.Find("/_Map")!.RequireChild("AmbienceObject").Active = show;

    /// <summary>Moves the mouse over everything in the picture.</summary>
    public void MeasureMouse(string where)
    {
        var size = World.ScreenSize;
        var place = 0;
        Meter.Frames(
            $"the mouse moves over it, {where}",
            () =>
            {
                World.Input.Hover = size * new Vector2(place % 30 / 30f, place / 30 % 30 / 30f);
                place++;
                Frame();
            }
        );
        World.Input.Hover = null;
    }

    /// <summary>Opens the army screen, changes its tabs and closes it, and prints the longest frame of each step.</summary>
    public void MeasureArmyScreen(string where)
    {
        foreach (var time in (string[])["first", "second"])
            Meter.Worst($"the army screen opens for the {time} time, {where}", UI_Manager.inst!.TotalDeployMentOpen, Frame);
        var screen = UiTotalDeployMent.instance!;
        foreach (var (tab, name) in ((string[])["soldiers", "vehicles", "ships"]).Index().Reverse())
            Meter.Worst($"its {name}, {where}", () => screen.ClickTab(tab), Frame);
        Meter.Worst($"another squad is chosen, {where}", () => screen.ClickSelectDropLayer(2), Frame);
        screen.ClickTab(1);
        var list = screen.Object.GetInChildren<ScrollView>().First();
        var way = 0;
        Meter.Frames(
            $"its list moves up and down, {where}",
            () =>
            {
                list.Offset = new(0, list.Range.Y * MathF.Abs(way++ % 40 / 20f - 1));
                Frame();
            }
        );
        screen.Close();
    }

    /// <summary>Opens the chat with thousands of messages, and scrolls back in it.</summary>
    public void MeasureChat(string where)
    {
        const int lines = 5000;
        var talk = ChatManager.instance!.channelChats;
        for (var i = talk.Count; i < lines; i++)
        {
            var line = Json.NewObject();
            line.Account = 100 + i % 60;
            line.Nick = "Lena Stone";
            line.Level = 12;
            line["chat_msg"] = string.Concat(Enumerable.Repeat("More soup, please. ", 1 + i % 9));
            line["date"] = 1;
            talk.Add(line);
        }
        foreach (var time in (string[])["first", "second"])
        {
            SceneObject? window = null;
            Meter.Worst(
                $"the chat opens with {lines} lines for the {time} time, {where}",
                () => window = UI_Manager.inst!.Open("UI/Final/CommunityUI"),
                Frame
            );
            var view = window!.Require<qz_communityUI>().publicChatList.View;
            // Every third frame a new line arrives that has to be laid out
            Meter.Frames(
                $"scrolling back in it, {where}",
                () =>
                {
                    view.Offset -= new Vector2(0, Math.Min(45, view.Offset.Y));
                    Frame();
                },
                bytes: 20_000
            );
            window!.Destroy();
        }
    }

    /// <summary>Opens a soldier's window and the list of 500 pieces of equipment, and prints the longest frame of each.</summary>
    public void MeasureEquipment(string where)
    {
        var items = UserData.instance!.data!.Equipment;
        for (var i = items.Count; i < 500; i++)
        {
            var item = Json.NewObject();
            var row = i % SpecEquipParts.GetSpec().Length;
            item.ItemId = i + 1;
            item.ItemType = row;
            item.Level = 1 + i % 5;
            item.Grade = row % 4 + 1;
            item.WearerId = -1;
            items.Add(item);
        }
        foreach (var time in (string[])["first", "second"])
        {
            qz_unitupgradewithparts? window = null;
            Meter.Worst(
                $"a soldier's window opens for the {time} time, {where}",
                () =>
                {
                    window = UI_Manager.inst!.Open("UI/Final/UI_UnitUpgrade_1120")!.Require<qz_unitupgradewithparts>();
                    window.SetData(SpecUnit.GetSpecWithId(0), null);
                },
                Frame
            );
            Meter.Worst($"its list of equipment, {where}", () => World.All<EquipmentSlot>().First().Button.Click(), Frame);
            window!.Object.Destroy();
            Meter.Worst($"the store room with 500 pieces, {where}", UI_Manager.inst!.PopupEquipListView, Frame);
            Meter.Worst($"its next tab, {where}", () => UI_PopupEquipListView.s_instance!.OnClickTab(2), Frame);
            UI_PopupEquipListView.s_instance!.Object.Destroy();
        }
    }

    /// <summary>Prints how much memory the process uses after some time at home, drawing one picture a second.</summary>
    public void MeasureMemory(int minutes)
    {
        for (var second = 0; second < minutes * 60; second++)
        {
            for (var i = 1; i < 1 / Clock.Step; i++)
                Loop.Step();
            World.Input.Press(Key.F1);
            Frame();
        }
        using var me = Process.GetCurrentProcess();
        Console.WriteLine(
            $"after {minutes} minutes in the village: {me.WorkingSet64 >> 20} MB, of which {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB are objects"
        );
    }

    public void Frame()
    {
        Loop.Step();
        Draw();
    }
}
