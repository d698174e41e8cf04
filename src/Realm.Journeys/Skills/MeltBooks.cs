/*
 * Melts books in the furnace and checks experience, heat and fight power, before and after a
 * restart. The buttons are tried with no books first, then three kinds are given, of which the
 * Primers must survive. OpenFurnace serves both visits, and the power read after melting is what
 * the second visit must show again.
 */
namespace Realm.Journeys.Skills;

/// <summary>Spare books heat the furnace over two levels; level, experience and power stay.</summary>
public sealed class MeltBooks : Journey
{
    const uint Primer = 8101, Treatise = 8102, Notebook = 8104;
    const string Bar = "left/slider/lab_exp", Heat = "right/Lvl";

    UIHand OpenFurnace()
    {
        Open<GoodsView>("btn_beibao").Tap("menu/tog_melting");
        return Opened<SkillDestoryView>();
    }

    protected override void Play()
    {
        Begin(Job.Knight, level: 33);
        var power = Me.fightPoint;
        var page = OpenFurnace();
        page.Tap("left/btn_autoSelect");
        Toast("no books");
        page.Tap("left/btn_up");
        Toast("Choose some books");

        Give(Notebook, 3);
        Give(Primer, 4);
        Give(Treatise, 2);
        page.Tap("left/btn_autoSelect");
        // Three Notebooks at 15 each make 45; the four Primers are left out.
        Expect(() => page.Text(Bar), "0/40 +45");
        // A long press opens the details instead of choosing the Primers, so they add nothing to
        // the sum below.
        page.Goods(Primer).Hold("", 0.6f);
        Close<GoodsDetailView>();
        page.Goods(Treatise).Tap();
        // The two Treatises add 50 each: 45 + 100 = 145.
        Expect(() => page.Text(Bar), "0/40 +145");
        Picture("notebooks and treatises are chosen");
        page.Tap("left/btn_up");
        // The treatises would be missed one day.
        Asked("still need some of these books").Ok();
        Toast("145 experience and burns hotter");
        page.Tap("left/btn_up");
        Wait(1);
        Picture("they melt");
        // Of the 145, 30 remain in the new level, so 115 went into the levels passed: 40 for the
        // first and 75 beyond it.
        Expect(() => page.Text(Bar).Trim(), "30/120");
        Picture("the furnace is hotter");
        Require(page.Text(Heat) == "Heat 2" && Me.fightPoint > power);
        // Read again, because the restart must bring back the raised power and not the one from
        // the beginning.
        power = Me.fightPoint;

        Restart();
        page = OpenFurnace();
        Expect(() => page.Text(Bar).Trim(), "30/120");
        Expect(() => page.Text(Heat), "Heat 2");
        Expect(() => Me.fightPoint, power);
        Require(RoleSkillModel.Owned(Primer) == 4 && RoleSkillModel.Owned(Treatise) + RoleSkillModel.Owned(Notebook) == 0);
    }
}
