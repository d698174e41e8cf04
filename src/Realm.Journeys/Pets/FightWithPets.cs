/*
 * Puts three pets into the line-up, changes their leader, teaches them a shared skill and takes
 * them into a dungeon. PetMode holds line-up, leader and skill, while Hero.petDisplay and
 * Hero.PetList show who stands in the scene, so a change is often awaited in both. In the dungeon
 * the pets fight, fall and return, and a new sign-in must bring back the line-up, the leader and
 * the skill level.
 */
using Realm.Game.Scene.Control;

namespace Realm.Journeys.Pets;

/// <summary>Pets step into the line-up. Their leader follows in town; in a dungeon all of them fight, and the fallen come back.</summary>
public sealed class FightWithPets : Journey
{
    const uint Fox = 1, Dragon = 3, Penguin = 8, Book = 301002, Treat = 301001;
    const string Place = "embattle/grid/", PetSkill = "skillbtns/container/jineng/btn_jineng5";

    protected override void Play()
    {
        Begin(level: 24);
        Order("vip 1");
        foreach (uint kind in new[] { Fox, Dragon, Penguin }) Order($"pet {kind} 20 2 1");
        // Without a pet on display the pattern is false, so the poll waits for it to appear.
        Until(() => Hero.petDisplay is { petVo.PetId: Fox }, "the first pet stands beside its master");
        WalkTo(Hero.Position.X + 8, Hero.Position.Y);
        // The walk is 8 units long, so a pet that stayed behind would be too far away.
        Until(() => Distance(Hero.petDisplay!) < 3, "it follows");
        Picture("it follows in town");

        var window = OpenPets();
        window.Button("Line-up").Tap();
        See("Opens at VIP 2", window);
        window.Tap(Place + 2);
        // Places open in order: the third is refused while the second is shut.
        Toast("place before it");
        window.Tap(Place + 1);
        // The grid counts from zero and unLockList from one, so a tap on 1 opens place 2.
        Until(() => RoleMode.Instance.unLockList.Contains(2), "the second place is open");
        window.Tap(Place + 2);
        Until(() => RoleMode.Instance.unLockList.Contains(3), "and the third");
        ulong power = Me.fightPoint;
        window["embattle/petList"].Row("Teal").Tap();
        window["embattle/petList"].Row("Waddle").Tap();
        // The fox holds the first place already, and two more make three.
        Until(() => PetMode.Instance.EmbattlePets.Count == 3 && Me.fightPoint > power, "three are placed, and make their master stronger");
        Picture("three in the line-up");

        window.Button("Change leader").Tap();
        var leaders = Opened<PetChangeLeaderView>();
        leaders.Row("Teal").Button("Lead").Tap();
        Until(() => PetMode.Instance.Leader?.PetId == Dragon, "another pet leads");
        Picture("who leads");
        Press(Key.Escape);
        Closed<PetChangeLeaderView>();

        Give(Book, 1);
        Give(Treat, 6);
        window.Tap("embattle/mlbd");
        window.Button("Learn").Tap();
        Until(() => PetMode.Instance.MagicSkillInfo.level == 1);
        for (int i = 1; i <= 5; i++)
        {
            window.Button("Feed").Tap();
            // Each feeding must be booked before the next tap: 5 treats are left after the first
            // and 1 after the fifth, which brings level 2.
            Until(() => Owned(Treat) == 6 - i);
        }
        Until(() => PetMode.Instance.MagicSkillInfo.level == 2, "the pets have learned from each other");
        Wait(1);
        Picture("the shared skill");
        Press(Key.Escape);
        Close<PetView>();
        Until(() => Hero.petDisplay is { petVo.PetId: Dragon }, "the new leader follows");

        Travel(Maps.GlimmerHollow);
        Until(() => Hero.PetList.Count == 3, "all three came along");
        See("Practice Roar", Screen[PetSkill]);
        // One pet that does something other than stand or run is enough to end this wait.
        Fight(() => Hero.PetList.Exists(pet => pet.ActState is not (ActionState.IDLE or ActionState.RUN)));
        Picture("all fight");
        Screen.Tap(PetSkill);
        Until(() => Screen.Shows(PetSkill + "/CD"), "the leader's skill rests");
        Order("fell");
        Until(() => Hero.PetList.Count == 0, "they have fallen");
        Wait(1.5f);
        Picture("alone");
        // The pets return by themselves after a while, hence the longer limit.
        Until(() => Hero.PetList.Count == 3, "they are back", seconds: 30);

        SignInAnew();
        // A missing leader fails the pattern too, so this also proves that one is set.
        Require(PetMode.Instance is { EmbattlePets.Count: 3, MagicSkillInfo.level: 2, Leader.PetId: Dragon });
    }

    UIHand OpenPets() => OpenDoor<PetView>("btn_fabao");

    float Distance(BaseDisplay other) => Vector3.Distance(other.Position, Hero.Position);
}
