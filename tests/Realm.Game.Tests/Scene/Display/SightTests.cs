/*
 * Plays scenes in a running practice game and checks what appears over and on other actors. A test
 * usually clears the town with Alone, brings in guests with Meet, sends further server messages,
 * and lets time pass with Until, Seconds or Frames before it looks. Head items are separate
 * objects under the HUD's mount point, so ItemsOf finds an actor's items through the target that
 * they follow. Box and Crown give places in the same UI space, which lets labels, bars and heads
 * be compared.
 */
namespace Realm.Game.Tests.Scene.Display;

/// <summary>What the player sees of others in the practice maps: bodies, names, bars, bubbles and numbers.</summary>
public sealed class SightTests : WorldTest
{
    static MeDisplay Hero => AppMap.Instance.me!;

    /// <summary>Where a part of a head item stands on the screen.</summary>
    static UIBounds Box(SceneObject? item, string path) => item!.Find(path)!.Get<UIWidget>()!.WorldBounds;

    /// <summary>How high the top of the head stands there.</summary>
    static float Crown(BaseDisplay actor)
    {
        var eye = MyCamera.Instance!;
        // The point goes through the main camera to the viewport and from there through the UI
        // camera, so that it can be set against the bounds of widgets.
        return eye.UiCamera!.ViewportToWorld(eye.MainCamera!.WorldToViewport(actor.Position + new Vector3(0, actor.HeadHeight, 0))).Y;
    }

    static SceneObject ItemOf(BaseDisplay actor, string template) => ItemsOf(actor, template).First();

    static IEnumerable<SceneObject> ItemsOf(BaseDisplay actor, string template) => HudView.Instance.MountPoint!.Children
        .Where(item => item.Name.StartsWith(template, StringComparison.Ordinal) && item.Get<Realm.Game.Ui.Helpers.MyUIFollowTarget>()!.target?.Parent == actor.pivot);

    RoleDisplay Meet(ulong id, float x, Action<PMapRole>? dress = null)
    {
        // The message counts in tiles of 0.2, and the cast cuts the fraction: 18.9 * 5 = 94.5
        // becomes tile 94, whose centre is 18.9 again. Row 9 is the height 1.9, where Alone puts
        // the hero.
        var role = new PMapRole { id = id, name = $"Guest {id}", job = 1, sex = 1, level = 5, mapId = Me.mapId, x = (ushort)(x * 5), y = 9, hp = 70, hpFull = 100 };
        dress?.Invoke(role);
        Server.Sends(Reply_4.write_4_4([role]));
        // Name, head and weapon come at different times, and tests use them without checking for
        // null, so the wait is for the three together.
        Until(() => AppMap.Instance.GetRoleDisplay(id) is { GoName: not null, GoHead: not null, GoWeapon: not null }, "the guest stands there");
        Seconds(1);
        return AppMap.Instance.GetRoleDisplay(id)!;
    }

    /// <summary>The town without those who stroll through it.</summary>
    void Alone()
    {
        Arrive();
        Seconds(1);
        // Removing changes the list, so the loop goes over a copy.
        foreach (var other in PlayerMgr.instance.playerList.ToArray()) PlayerMgr.instance.removePlayer(other.Id, false, true);
        Hero.SetPos(18.9f, 1.9f);
    }

    static void GoToTheMeadow()
    {
        const uint Meadow = 10002;
        MapMode.Instance.changeScene(Meadow, needCheckDie: false);
        Until(() => Me.mapId == Meadow && !MapMode.Instance.IsChangingScene, "the meadow is there", 3000);
    }

    /// <summary>The nearest of those who bear a name.</summary>
    static NpcDisplay Npc()
    {
        static IEnumerable<NpcDisplay> Named() => AppMap.Instance.NpcDisplayList.Where(npc => ItemsOf(npc, "NpcHeadInfo").Any());
        // Names are hung up some time after the actors appear, so taking the nearest at once could
        // find nobody.
        Until(() => Named().Any(), "somebody bears a name");
        return Named().MinBy(npc => Math.Abs(npc.Position.X - Hero.Position.X))!;
    }

    [Fact]
    public void Names_of_those_who_stand_together_keep_clear_of_each_other_and_the_own_stays_in_its_place()
    {
        Alone();
        Seconds(2);
        // Measured before the guests come, as the place that the hero's own name must keep.
        var alone = Box(Hero.GoName, "obj/label");
        RoleDisplay[] group = [Hero, Meet(901, 18.9f), Meet(902, 19.1f)];
        Assert.Equal(alone.Bottom, Box(Hero.GoName, "obj/label").Bottom, 1f);
        var boxes = group.SelectMany(player => (UIBounds[])[Box(player.GoName, "obj/label"), Box(player.healthView, "health")]).ToArray();
        // A box overlaps itself, so a count of one means that it touches none of the other five.
        // An empty box is not counted and would fail here too.
        Assert.All(boxes, box => Assert.Equal(1, boxes.Count(other => !other.IsEmpty && other.Overlaps(box))));
        Assert.InRange(Box(Hero.healthView, "health").Bottom - Crown(Hero), 0, 30);

        // A fourth finds no room, until another goes.
        var last = Meet(903, 18.9f, role => role.y = 10);
        // A name without room is scaled to nothing and not switched off, so Active would not tell.
        Assert.Equal(0, last.GoName!.LocalScale.X);
        Server.Sends(Reply_4.write_4_5([901]));
        Until(() => last.GoName.LocalScale.X == 1, "its name is back", 90);
    }

    [Fact]
    public void A_player_who_leaves_takes_along_all_that_hung_over_it_and_its_pet()
    {
        Alone();
        Seconds(1);
        // Counted before the guest comes. The count must be the same after it has left, which
        // covers the items of guest and pet at once.
        int items = HudView.Instance.MountPoint!.Children.Count();
        var guest = Meet(901, 21, role => role.petList = [new() { id = 5001, petId = 1, name = "[b]Socks", hp = 10, hpFull = 10 }]);
        var pet = Assert.Single(guest.PetList);
        // The name is shown with its brackets, not read as markup for bold.
        Assert.Equal("[b]Socks", pet.GoName!.Find("obj/name")!.Get<UILabel>()!.plainText);
        Assert.True(pet.body!.ActiveInTree);
        Server.Sends(Reply_4.write_4_5([901]));
        Until(() => guest.IsDetroyed, "the guest is gone", 90);
        // Items notice in a frame that their target is gone, so they outlive the guest by a
        // moment.
        Frames(2);
        Assert.Equal((items, true), (HudView.Instance.MountPoint.Children.Count(), pet.IsDetroyed));
    }

    [Fact]
    public void The_own_pet_has_a_bar_and_tells_the_bonus_of_its_magic_once()
    {
        Alone();
        var map = MapParser.Instance.MapVo!;
        // The map data is shared with other tests, so the flag is kept here and put back at the
        // end even if a check fails.
        bool fought = map.with_trump;
        try
        {
            map.with_trump = MapMode.Instance.needShowMlBD = true;
            PetMode.Instance.MagicSkillInfo.level = 77;
            GameData.Add(77, new SysPetMagicSkill { level = 77, buff = 1250 });
            PetMode.Instance.EmbattlePets.Add(new PetVo { pPet = new() { id = 5001, petId = 1, hp = 10 } });
            Server.Sends(Reply_4.write_4_24(Me.Id, [new() { id = 5001, petId = 1, name = "Socks", hp = 10, hpFull = 10 }]));
            Until(() => Hero.petDisplay is { healthView: not null }, "the pet is there");
            var bonus = ItemOf(Hero.petDisplay!, "PetAttrAdd");
            // Level 77 finds the row with 1250, a hundredth of which is 12.5, shown as 12. Showing
            // the bonus clears needShowMlBD, so it is told once.
            Assert.Equal(("+12%", true, false), (bonus.Find("value")!.Get<UILabel>()!.text, bonus.Active, MapMode.Instance.needShowMlBD));
            Seconds(2.1);
            Assert.Equal((false, true), (bonus.Active, Hero.petDisplay!.healthView!.Active));
        }
        finally { map.with_trump = fought; }
    }

    [Fact]
    public void A_pet_that_comes_back_joins_those_who_are_still_with_their_master()
    {
        static PMapPet Pet(ulong id) => new() { id = id, petId = 1, name = "Socks", hp = 10, hpFull = 10 };
        Alone();
        var guest = Meet(901, 20, role => role.petList = [Pet(5001), Pet(5002)]);
        Assert.Equal([5001ul, 5002], guest.PetList.Select(pet => pet.ID));
        // Moved away from its master on purpose, so that a pet which stays can be told from one
        // that is placed anew.
        guest.PetList[0].SetPos(22, 1.9f);
        Server.Sends(Reply_4.write_4_22(5002));
        Until(() => guest.PetList.Count == 1, "one has fallen");
        // The message lists the pets that the master now has: 5001 is kept as it is, 5002 is added
        // again, and whoever is missing from a later list goes.
        Server.Sends(Reply_4.write_4_24(901, [Pet(5001), Pet(5002)]));
        Until(() => guest.PetList.Count == 2, "it is back");
        Assert.Equal([5001ul, 5002], guest.PetList.Select(pet => pet.ID));
        // The master stands at 20.1, so a pet set down afresh at that spot would be outside this
        // range.
        Assert.InRange(guest.PetList[0].Position.X, 21, 22.5f);
        Server.Sends(Reply_4.write_4_24(901, [Pet(5002)]));
        Until(() => guest.PetList is [{ ID: 5002 }], "the other has gone home");
    }

    [Fact]
    public void A_bubble_stands_over_the_name_and_the_name_over_the_head()
    {
        Alone();
        var npc = Npc();
        npc.ShowNpcCommonTalk();
        Seconds(0.5);
        var (name, bubble) = (Box(ItemOf(npc, "NpcHeadInfo"), "name/name"), ItemOf(npc, "NpcAutoTalk"));
        Assert.InRange(name.Bottom - Crown(npc), 0, 60);
        // What somebody offers may stand between.
        Assert.InRange(Box(bubble, "root/ground").Bottom - name.Top, 0, 90);
        Assert.True(Box(bubble, "root/ground").Height > Box(bubble, "root/lab_").Height);
        // The bubble is switched off when it is done, not destroyed, so it can still be asked
        // here.
        Until(() => !bubble.Active, "it has said its words", 300);
    }

    [Fact]
    public void Somebody_whom_the_server_places_is_known_by_the_row_that_came_along()
    {
        Alone();
        NpcMgr.Instance.addServerNpc($"{Me.mapId}", 70001, 1003, 20, 1.1f, 0, 0);
        // The actor is found by the server's own id, 70001, while its name comes from row 1003.
        Until(() => AppMap.Instance.GetServerNpc("70001") is { body: not null }, "it stands there");
        Seconds(1);
        Assert.Equal("Smith Bram", new UIHand(ItemOf(AppMap.Instance.GetServerNpc("70001")!, "NpcHeadInfo")).Text("name/name"));
    }

    [Fact]
    public void Somebody_who_comes_late_is_talked_to_all_the_same()
    {
        const uint Duel = 100113;
        Alone();
        Me.Level = 20;
        var quest = TaskVoFactory.CreateTaskVo(new() { taskId = Duel, track = [new() { sum = 1 }],
            npcInfo = [new() { id = 70001, npcId = 1003, mapId = Me.mapId, x = 120, y = 9 }] });
        TaskModel.Instance.TaskList[(int)quest.type] = quest;
        TaskUtil.DoTask(quest);
        Until(() => Hero.Position.X > 20, "the hero is on its way");
        // Added while the hero is already walking, so the talk must begin with an actor that was
        // unknown when the walk was planned.
        NpcMgr.Instance.addServerNpc($"{Me.mapId}", 70001, 1003, 24, 1.9f, 0, 0);
        Until(() => NpcDialogModel.Instance.CurrentNpcId == 1003, "they talk");
        Assert.InRange(24 - Hero.Position.X, 0.2f, 2);
    }

    [Fact]
    public void Of_two_colours_for_the_hair_only_the_last_is_put_on()
    {
        Alone();
        var guest = Meet(901, 21);
        List<int> shown = [];
        foreach (int colour in (int[])[2, 3])
        {
            uint model = guest.headVo.hairModel;
            // Both loads are started before a frame runs, so the second request overtakes the
            // first. The callback of the first must then stay silent.
            guest.ChangeModeText(guest.GoHair, $"Model/Role/Hair/{model}/FBX/Materials/{model * 100 + colour}.assetbundle", PartType.HAIR, () => shown.Add(colour));
        }
        Seconds(1);
        Assert.Equal([3], shown);
    }

    [Fact]
    public void In_the_fields_the_pets_of_others_have_names_and_bars()
    {
        Arrive();
        GoToTheMeadow();
        // The pet is met outside the town, where name and bar are both active over the pet of
        // another player.
        var pet = Meet(901, 3, role => role.petList = [new() { id = 5001, petId = 1, name = "Socks", hp = 10, hpFull = 10 }]).petDisplay!;
        Assert.True(pet.GoName!.Active && pet.healthView!.Active);
        Assert.InRange(Box(pet.GoName, "obj/name").Bottom - Box(pet.healthView, "health").Top, 0, 10);
        // With true, name and bar are both put away.
        pet.UpdateGameObjsScreenState(true);
        Assert.False(pet.GoName.Active || pet.healthView!.Active);
    }

    [Fact]
    public void Who_leads_to_a_stage_shows_how_it_stands()
    {
        Alone();
        var npc = Npc();
        var row = BaseDataMgr.instance.GetNpcVoById(npc.ID)!;
        // The row is shared game data, so its type is restored in the finally block.
        var before = row.npc_type;
        try
        {
            row.npc_type = 1;
            var stages = ChangeJobTaskModel.Instance;
            stages.SecondChangeJobTask = new() { mapPass = [0], passLeader = [new() { key = 0, val = "Anna" }] };
            // Two of four seconds are left, so the slider stands at 0.5. It is hidden once the end
            // time has passed.
            stages.MagicPower = new() { magicPower = [new() { totalSeconds = 4, endTime = (uint)ServerTime.Instance.Timestamp + 2 }] };
            npc.SetTrans();
            var plate = new UIHand(ItemOf(npc, "NpcHeadInfo").Find("trans/kill")!);
            Assert.Equal(($"{row.name} (cleared)", "Led by Anna", 0.5f), (plate.Text("name"), plate.Text("captain"), plate.Node("slider").Get<UISlider>()!.value));
            Until(() => !plate.Shows("slider"), "the power has run out", 150);
        }
        finally { row.npc_type = before; }
    }

    [Fact]
    public void A_monster_that_is_hit_shows_bar_name_and_number_over_its_head()
    {
        Arrive();
        GoToTheMeadow();
        Until(() => AppMap.Instance.monsterList.Exists(monster => monster.GoName != null), "monsters live there");
        var monster = AppMap.Instance.monsterList.Find(monster => monster.GoName != null)!;
        Hero.SetPos(monster.Position.X - 3, monster.Position.Y);
        Seconds(2);
        // The monster has a name before this but is not sure to show its bar. The frames after it
        // let the items take their places before they are measured.
        monster.ShowInfo();
        Frames(3);
        var (bar, name) = (Box(monster.healthView, "health"), Box(monster.GoName, "obj/name"));
        Assert.InRange(bar.Bottom - Crown(monster), 0, 110);
        Assert.InRange(name.Bottom - bar.Top, 0, 10);
        var number = HeadInfoItemManager.Instance.ShowTextByTarget(monster, HeadInfoItemType.HP, "", "-5", 0.4f, 0.9f, true)!;
        Assert.InRange(number.startPosition.Y - monster.Position.Y - monster.HeadHeight, 0.5f, 0.9f);
    }

    [Fact]
    public void Another_player_is_seen_to_jump_onto_a_ledge_and_to_walk_on_there()
    {
        Arrive();
        GoToTheMeadow();
        var guest = Meet(901, 24.1f, role => role.battleInfo = [new() { key = (uint)PropertyConst.speed, val = 3650 }]);
        Server.Sends(Reply_4.write_4_53(901, 0, 950, 2410, 290, 2));
        // There is no wait before this check: the jump has begun by the time Sends returns.
        Assert.Equal("jump", guest.CurAction);
        Until(() => !guest.IsJumping, "it lands", 60);
        Assert.InRange(guest.Position.Y, 4, 4.6f);
        // These points count 100 to a unit, not in tiles: 2610 and 430 are 26.1 and 4.3. The first
        // lies near the landing place, so the walk goes on from the ledge.
        Server.Sends(Reply_4.write_4_18(901, [new() { x = 2410, y = 410 }, new() { x = 2610, y = 430 }], DisplayType.ROLE));
        Seconds(1.5);
        Assert.Equal((new Vector3(26.1f, 4.3f, 0), "idel"), (guest.Position, guest.CurAction));
    }

    [Fact]
    public void What_only_stood_in_gives_way_to_the_real_body_and_hair_and_the_weapon_comes_back()
    {
        Alone();
        var guest = Meet(901, 21);
        var vo = guest.GetVo()!;
        static SceneObject StandIn(SceneObject real)
        {
            var copy = new SceneObject(real.Name) { Tag = "Replace" };
            _ = new SceneObject("head_pos", copy);
            return copy;
        }
        // The addresses are the ones that the guest wants now, so the callbacks accept the copies
        // and do not drop them as late.
        guest.LoadHairCallBack(StandIn(guest.GoHair!), null, guest.headVo.hairModUrl, guest.headVo.hairTextureUrl, false);
        guest.LoadModelCallBack(StandIn(guest.body!), null, vo.ClothUrl, vo.Mapping, false);
        int real = 0;
        guest.AddRealLoadCallBack(_ => real++);
        Assert.Equal((true, true, false, 0), (guest.bodyR, guest.hairR, guest.GoWeapon!.ActiveInTree, real));
        Seconds(2);
        Assert.Equal((false, false, 1), (guest.bodyR, guest.hairR, real));
        Assert.All([guest.GoWeapon, guest.GoHair, guest.GoHead], part => Assert.True(part!.ActiveInTree && part.Parent != null));
    }

    [Fact]
    public void Hat_glow_and_rider_stay_when_head_weapon_and_mount_are_loaded_anew()
    {
        Alone();
        var guest = Meet(901, 21, role => role.mountId = 1);
        SceneObject hat = new("hat"), glow = new("glow");
        // With null in place of an address the parts are taken without a comparison, as there is
        // no load behind them.
        guest.LoadHatCallBack(null, hat);
        guest.LoadWeaponEffectCallBack(null, glow);
        guest.ChangeHead(0, true);
        guest.ChangeWeapon(guest.GetVo()!.WeaponId, true, false);
        // The mount is changed twice without a frame between, so a second change meets a first
        // that may not be finished.
        guest.ChangeMount(1, 0, true);
        guest.ChangeMount(1, 0, true);
        guest.SetMountVisible(true);
        Seconds(1);
        Assert.True(hat.Alive() && hat.ActiveInTree && hat.Parent == guest.DecorationNode);
        // The weapon has been loaded anew, so the glow must have moved to the present one and not
        // ended with the old.
        Assert.True(glow.Alive() && glow.ActiveInTree && glow.Parent == guest.GoWeapon);
        Assert.True(guest.body.Alive() && guest.body.Parent == guest.MountNode);
    }
}
