/*
 * Opens another player's profile from the quick look and goes through its tabs in one pass. Two
 * views stand side by side throughout: the window, which holds the tabs, and the gear list, which
 * holds the figure and the sets. Each detail view opened on the way is closed again before the
 * next step, and the chat button at the end closes both and leads to the friends view.
 */
namespace Realm.Journeys.Roles;

/// <summary>A click on Petra leads to all that she has: sets, power beside the player's own, skills, her pet, no star gear.</summary>
public sealed class LookAtPetra : Journey
{
    const uint Dragonfire = 102100301, Oathbound = 102100401, Crest = 400010004;

    protected override void Play()
    {
        Begin(level: 30);
        Click("Petra");
        var look = Opened<SeeOtherInfoAlert>();
        Expect(() => look.Text("window/name"), "Petra");
        Picture("the quick look");
        look.Tap("window/btn_see");
        var window = Opened<OtherInfoView>();
        var gear = Opened<OtherEquipList>();
        See("Dawn Wardens", window);
        // The figure arrives after the view has opened, so the picture waits until its model has
        // an object.
        Until(() => OtherEquipList.Instance.RoleModel is { HasObject: true });
        Wait(0.5);
        Picture("her figure, her first set and where her power comes from");

        foreach (var (piece, name) in new[] { (Dragonfire, "Dragonfire Sword"), (Crest, "Crest of the Watch") })
        {
            gear.Goods(piece).Tap();
            // The piece belongs to somebody else, so neither its tips nor anything else on the
            // screen may offer to take it off.
            Require(!See(name, Opened<EquiptTipsView>()).Says("Take off") && !Anywhere.Says("Take off"));
            Close<EquiptTipsView>();
        }
        gear.Tap("Background/TypeTog/1");
        Wait(0.5);
        gear.Goods(Oathbound).Tap();
        See("Oathbound Sword", Opened<EquiptTipsView>());
        Picture("the sword of her second set");
        Close<EquiptTipsView>();

        window.Row("Equipment").Tap();
        // The player's own share for equipment is read from the model, so the text looked for is
        // right whatever the hero wears; 1234 is written with its thousands grouped.
        uint own = Me.RoleFightPointList!.Find(share => share.key == (uint)Practice.Features.PowerSource.Equipment)!.val;
        See($"Yours: {own:#,0}", window);
        Picture("her equipment's power beside the player's");
        Press(Key.Escape);
        window.Tap("left/btn_score");
        See("ID 1005", Opened<OtherScoreInfo>());
        Close<OtherScoreInfo>();

        window.Tap("right/btn_other");
        See("Lv. 1", window);
        Picture("her skills and her pet");
        window.Row("Socks").Tap();
        var pet = Opened<OtherPetView>();
        See("Lv. 60", pet);
        Wait(0.5);
        pet.Tap("buttom/grid/0");
        See("Pounce", Opened<MountSkillTipsView>());
        Picture("Socks, and what it can do");
        Close<MountSkillTipsView>();
        Close<OtherPetView>();

        gear.Tap("Background/TypeTog/btn_Star");
        See("Petra has yet to", Opened<OtherStarEquipView>());
        Picture("she has no star gear");
        Close<OtherStarEquipView>();
        // The star page has to give way to the figure again before the journey goes on.
        Until(() => OtherEquipList.Instance.RoleModel != null);

        window.Tap("right/btn_profile");
        See("Ansel", window);
        window.Button("Add friend").Tap();
        See("Remove friend", window);
        window.Tap("left/title_name/liaotian");
        Closed<OtherInfoView>();
        Closed<OtherEquipList>();
        See("Petra", Opened<FriendView>());
    }
}
