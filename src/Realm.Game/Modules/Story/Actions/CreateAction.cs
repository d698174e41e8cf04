/*
 * Puts actors of several kinds (monster, NPC, dropped skill, trap, pet) into the scene for a story
 * and takes them out again. ParseNode reads the element and, for a global actor without delay,
 * calls Run at once. Run picks the maker for the kind, which leaves its result in display; the
 * steps after it remember the record, hang on a carried actor, turn the actor and set its timed
 * removal. Monsters and NPCs are found again through the map by monsterId, the other kinds through
 * display and record. The Find actions bind an id to somebody already on the map, and RemoveAction
 * looks an id up and ends what it made.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Actions;

/// <summary>Puts an actor into the scene, under an id by which the other actions name it.</summary>
public class CreateAction : BaseAction
{
    public const string RESOURCE_MONSTER = "monster", RESOURCE_MONSTER_AI = "monsterAI", RESOURCE_SKILL = "skill", RESOURCE_TRAP = "trap",
        RESOURCE_MY_PET = "myPet", RESOURCE_NPC = "npc";

    const byte ActorJob = 10;
    const uint ActorHp = 100000, MonsterIds = 64, NpcIds = 32, LyingSkill = 2;
    const uint Health = 1, LeastAttack = 32, MostAttack = 33, Attack = 35;
    const float FadeStep = 0.15f, FadeInterval = 0.1f;
    const int FadeSteps = 11;

    /// <summary>
    /// Static, so the count goes on from one story to the next and ids made from it do not start
    /// over.
    /// </summary>
    [OutlivesLogout]
    static uint _monsterCreatedNo;

    /// <summary>Its actor outlives the story, and stands there from the reading on unless it is delayed.</summary>
    public bool isGlobal, delayCreate;
    /// <summary>The id was taken: the element has only moved that actor.</summary>
    public bool isRepeatCreate;
    public bool isAI;
    public string? createId, resourceType;
    /// <summary>Another actor that this one carries, and the bone that holds it.</summary>
    public string? attachId, attachPos;
    public float targetX, targetY, rotation, delayRemove;
    public int dir;
    public uint sysRoleId, monsterId, petId;
    /// <summary>How much stronger than its row the pet is.</summary>
    public float petN;
    public BaseDisplay? display;
    /// <summary>
    /// The record that display had when Run made it. Actor compares the two, so a display that has
    /// since been given another record no longer counts as this action's.
    /// </summary>
    DisplayVo? record;

    /// <summary>
    /// Reading this counts up: read it once for each actor and keep the result.
    /// </summary>
    public static uint MonsterCreatedNo => ++_monsterCreatedNo;

    public string? CreateId => createId;
    public string MonsterId => monsterId.ToString(CultureInfo.InvariantCulture);
    public uint SysRoleId => sysRoleId;
    public bool IsMonster => resourceType is RESOURCE_MONSTER or RESOURCE_MONSTER_AI;

    /// <summary>What it has made, while that is in the scene: the display of a monster serves the next of its kind.</summary>
    public BaseDisplay? Actor => display is { IsDetroyed: false } && display.GetVo() == record ? display : null;
    /// <summary>
    /// Looked up on the map at each call, so it turns null when the monster is gone. A monsterId of
    /// 0 means that nothing was made or found yet.
    /// </summary>
    public virtual MonsterDisplay? Monster => monsterId == 0 ? null : AppMap.Instance.GetMonster(MonsterId);

    public override void ParseNode(XElement node)
    {
        createId = Text(node, "a2");
        var (x, y) = Pair<float>(Text(node, "a5"));
        (targetX, targetY) = (Centre(x), Centre(y));
        (delayCreate, delayRemove) = (Flag(node, "a8"), Number<float>(node, "a9"));
        (attachId, attachPos) = (Text(node, "a10"), Text(node, "a11"));
        // An id that is taken makes this element a move order. It returns before the kind and the
        // row are read, so those fields keep their defaults.
        if (StoryMode.Instance.GetCreateAction(createId) != null)
        {
            isRepeatCreate = true;
            if (GetDisplay(createId) is not { } known) return;
            known.SetPos(targetX, targetY);
            CheckAttach(known);
            return;
        }
        resourceType = Text(node, "a1");
        string? ids = Text(node, "a3");
        // A pet's a3 holds two values: "12,1.5" gives petId 12 and petN 1.5. With fewer than two
        // the element is refused. Other kinds leave petId at 0 and let ForMyJob choose the row, or
        // take 0 when a3 is missing.
        if (resourceType != RESOURCE_MY_PET) sysRoleId = ids == null ? 0 : ForMyJob(ids);
        else if (ids?.Split(',') is [var pet, var factor, ..]) (petId, petN) = (Number<uint>(pet), Number<float>(factor));
        else throw new FormatException($"'{ids}' is no pet with its strength");
        (isGlobal, dir, rotation) = (Flag(node, "a7"), Number<int>(node, "a6"), Number<float>(node, "a12"));
        // From here on both kinds of monster are called "monster", and isAI alone tells them
        // apart.
        if (resourceType == RESOURCE_MONSTER_AI) (isAI, resourceType) = (true, RESOURCE_MONSTER);
        // Has to stay last, since Run uses the fields that are read above.
        if (isGlobal && !delayCreate) Run();
    }

    public override void Run()
    {
        // A failure is logged and goes no further, so one actor that cannot be made does not throw
        // into the caller.
        try
        {
            if (IsMonster) CreateMonster();
            else if (resourceType == RESOURCE_SKILL) CreateDropDisplay();
            else if (resourceType == RESOURCE_TRAP) CreateTrap();
            else if (resourceType == RESOURCE_MY_PET) CreateMyPet();
            else CreateNpc();
            // A maker that leaves display null ends here as an error, and the steps below can
            // count on a display.
            record = (display ?? throw NoRow()).GetVo();
            CheckAttach(null);
            ChangeDir();
            CheckRemove();
            display.NoBeFind = true;
        }
        catch (Exception error) { Log.Error($"CreateAction error, exception is: {error}"); }
    }

    /// <summary>
    /// ParseNode fills either sysRoleId or petId and leaves the other at 0, so the larger one is
    /// the number that was asked for.
    /// </summary>
    InvalidOperationException NoRow() => new($"there is no {resourceType} {Math.Max(sysRoleId, petId)} to play '{createId}'");

    // ---- the kinds

    MonsterVo NewRecord(uint idsOfAKind)
    {
        // Row 100 as a monster with the counter at 6 gets 100 * 64 + 6 = 6406. The id is kept in
        // the action because Monster and Remove find the actor by it.
        monsterId = sysRoleId * idsOfAKind + MonsterCreatedNo;
        var vo = new MonsterVo { monsterId = sysRoleId, Id = monsterId, Name = $"{resourceType}_{sysRoleId}", X = targetX, Y = targetY };
        // An actor does what its script says, and nothing else.
        if (!isAI) (vo.NoAi, vo.job, vo.AttMax, vo.AttMin) = (true, ActorJob, 1, 1);
        return vo;
    }

    public void CreateMonster()
    {
        var vo = NewRecord(MonsterIds);
        var row = vo.SysMonsterVO ?? throw NoRow();
        // A scripted actor gets a fixed 100000 health. One with AI takes the last health entry of
        // its row, or 0 if the row has none, provided that GetMonsterBaseAttr succeeds.
        if (!isAI) vo.CurHp = vo.Hp = ActorHp;
        else if (MapMode.Instance.GetMonsterBaseAttr(vo))
            vo.CurHp = vo.Hp = (ulong)(row.attribute.LastOrDefault(pair => pair[0] == Health)?[1] ?? 0);
        display = DisplayCreater.CreateMonster(vo, isScene: true);
    }

    public void CreateNpc()
    {
        // This is also the branch for a kind that Run does not know. The row is checked before
        // NewRecord, so a missing one uses up no number.
        var row = BaseDataMgr.instance.GetNpcVoById(sysRoleId) ?? throw NoRow();
        var vo = NewRecord(NpcIds);
        (vo.isStoryNpc, vo.ModelID) = (true, row.model.ToString(CultureInfo.InvariantCulture));
        vo.CurHp = vo.Hp = ActorHp;
        vo.ClothUrl = UrlUtils.npcModeUrl(vo.ModelID, row.model_url);
        vo.Mapping = UrlUtils.npcMappingUrl(vo.ModelID, (int)row.print, row.model_url);
        // The row holds the scale in percent: 150 becomes 1.5.
        vo.modeScale = row.model_ratio * 0.01f;
        // The NPC is built as a monster display, which is why Monster can find it and FadeOut can
        // take it away by its monster id.
        display = DisplayCreater.CreateNpcToMonster(vo, null, false, true);
    }

    public void CreateDropDisplay()
    {
        var vo = new DropVo
        {
            goodsId = sysRoleId, dropItemType = DropItemType.Skill, Name = $"{sysRoleId}-{sysRoleId}-{sysRoleId}", radius = 0.5f,
            X = targetX, Y = targetY, dropType = LyingSkill,
        };
        display = DisplayCreater.CreateDrop(vo, new(targetX, targetY, 0), true);
    }

    public void CreateTrap()
    {
        var vo = new TrapVo { Id = sysRoleId, TrapId = sysRoleId, X = targetX, Y = targetY };
        // Without a row display stays null, and Run turns that into the error.
        display = vo.SysTrapVo == null ? null : DisplayCreater.CreateTrap(vo, true, null, false);
    }

    public void CreateMyPet()
    {
        var row = BaseDataMgr.instance.GetSysPet(petId) ?? throw NoRow();
        // A pet needs the hero as its master. Without him display stays null, and Run logs the
        // failure.
        if (AppMap.Instance.me is not { } me) return;
        var pet = new PMapPet
        {
            id = Number<ulong>(createId ?? ""), petId = petId, name = row.name, level = 1, star = 1, awakeLevel = 1, devourLevel = 1,
        };
        foreach (var pair in row.attribute)
        {
            // The product is cut, not rounded: 201 with petN 1.5 gives 301.
            var (key, value) = ((uint)pair[0], (uint)(pair[1] * petN));
            // Attack is entered under the least and the most attack as well as under its own key,
            // all with the same value.
            if (key == Attack)
                pet.attr.AddRange(new PKeyValue { key = LeastAttack, val = value }, new PKeyValue { key = MostAttack, val = value });
            pet.attr.Add(new() { key = key, val = value });
        }
        // Read after the loop, so health is already multiplied by petN. A row without health gives
        // 1, not 0.
        pet.hp = pet.hpFull = pet.attr.Find(pair => pair.key == Health)?.val ?? 1;
        var vo = PetLogic.CreatePetVo(pet, MeVo.instance, null);
        PetLogic.InitPetAttr(vo);
        (vo.MasterDisplay, vo.X, vo.Y) = (me, targetX, targetY);
        var made = DisplayCreater.CreatePet(vo, addScene: true);
        vo.SetSkill();
        me.PetList.Add(made);
        made.MasterDisplay = me;
        display = made;
    }

    // ---- once it stands

    public void CheckAttach(BaseDisplay? dis)
    {
        // The bone belongs to the model, so hanging waits until that is loaded. A repeated element
        // passes the known actor, as its own display is null.
        if (!string.IsNullOrEmpty(attachId)) (dis ?? display)?.AddRealLoadCallBack(OnRealLoad);
    }

    public void OnRealLoad(BaseDisplay display)
    {
        // The carried actor is looked up when the carrier has loaded, not when the element is
        // read. If it is not there by then, nothing is hung.
        if (GetDisplay(attachId) is { } carried) ChangeParentAction.Hang(carried, ChangeParentAction.Bone(display, attachPos));
    }

    public void ChangeDir()
    {
        // Zero means "leave as it is" for both values. The rotation replaces the X angle and keeps
        // the other two.
        if (dir != 0) display?.ChangeDirect(dir);
        if (rotation != 0 && display?.transform is { } body) body.LocalAngles = body.LocalAngles with { X = rotation };
    }

    public void CheckRemove()
    {
        // Actor is asked when the time is up, so a display that is destroyed or serves another
        // record by then is left alone.
        if (display != null && delayRemove > 0) After(delayRemove, () => Actor?.Dispose());
    }

    // ---- its end

    public override void Clear() => Remove();

    /// <summary>Monsters that can fight stay.</summary>
    public virtual void Remove()
    {
        if (SceneCamera is not { } camera || isAI) return;
        if (resourceType is RESOURCE_SKILL or RESOURCE_TRAP or RESOURCE_MY_PET)
        {
            if (Actor is not { } made) return;
            // The pet leaves the hero's list before it is disposed, and ResetPet comes after that,
            // when the list no longer holds it.
            if (made is PetDisplay pet) AppMap.Instance.me?.PetList.Remove(pet);
            made.Dispose();
            if (made is PetDisplay) AppMap.Instance.me?.ResetPet(true);
            return;
        }
        if (Monster is not { } monster) return;
        // The picture rests where it is.
        if (camera.MeTransform == monster.transform) camera.MoveToPosition(monster.Position, 0);
        // The camera has to let go of the transform before the monster is removed below.
        camera.Owner.Get<StoryCameraMove>()?.LetGo(monster.transform);
        if (IsMonster) MonsterMgr.Instance.RemoveMonster(MonsterId);
        else FadeOut(monster);
    }

    void FadeOut(MonsterDisplay npc)
    {
        npc.NoBeFind = true;
        float alpha = 1;
        // Alpha falls by 0.15 a call, so the seventh brings it to about -0.05 and removes the
        // actor. Calls after that return at once, as they do when the id no longer leads to this
        // same display.
        Platform.Timers.Repeat(0, FadeInterval, FadeSteps, () =>
        {
            if (alpha <= 0 || Monster != npc) return;
            alpha -= FadeStep;
            if (alpha <= 0) MonsterMgr.Instance.RemoveMonster(MonsterId);
            else ModelEffectManager.ChangeAlpha(npc.gameObject, alpha);
        }, Main.Session);
    }
}

/// <summary>
/// Gives a monster of the map a part. It is not the story's to take away, and <see cref="BaseAction.GetDisplay"/> knows it not.
/// </summary>
public sealed class FindMonsterAction : CreateAction
{
    public override void ParseNode(XElement node) =>
        (resourceType, createId, sysRoleId) = (RESOURCE_MONSTER, Text(node, "a1"), Number<uint>(Needed(node, "a2")));

    public override void Run()
    {
        // Takes the first monster of the row that the map lists. If there is none monsterId stays
        // 0, and Monster is null.
        if (AppMap.Instance.monsterList.Find(monster => monster.SysMonsterVo?.id == sysRoleId) is { } found) monsterId = (uint)found.ID;
    }

    /// <summary>
    /// Overrides the removal that the base does here, so clearing the action leaves the monster on
    /// the map.
    /// </summary>
    public override void Clear() { }
}

/// <summary>The same for a person of the map.</summary>
public sealed class FindNpcAction : CreateAction
{
    /// <summary>The story has its own actor for this person: who stands on the map, if anybody does, is out of sight meanwhile.</summary>
    public bool isPlayed;

    /// <summary>A monster may have its number, and is somebody else.</summary>
    public override MonsterDisplay? Monster => null;

    public override void ParseNode(XElement node) =>
        (resourceType, createId, sysRoleId, isPlayed) = (RESOURCE_NPC, Text(node, "id"), Number<uint>(Needed(node, "npcId")), Flag(node, "played"));

    public override void Run()
    {
        if (isPlayed) Show(false);
        else if (AppMap.Instance.GetNpcDisplay(sysRoleId) is { } found) monsterId = (uint)found.ID;
        else Log.Error($"a story looks for NPC {sysRoleId}, who is not on map {MapParser.Instance.MapId}");
    }

    /// <summary>
    /// Asks the map for the person each time and does nothing if nobody is there.
    /// </summary>
    void Show(bool shown) => AppMap.Instance.GetNpcDisplay(sysRoleId)?.SetVisible(shown);

    public override void Remove()
    {
        // Undoes the hiding in Run. A person who was merely looked up is left as he is.
        if (isPlayed) Show(true);
    }

    public override void Clear() => Remove();
}

public sealed class RemoveAction : BaseAction
{
    public string? createId;
    public float delayRemove;

    public override void ParseNode(XElement node) => (createId, delayRemove) = (Text(node, "a1"), Number<float>(node, "a2"));

    public override void Run()
    {
        // The action is looked up once and kept for the delayed call, so the removal hits this one
        // even if the id has changed hands by then.
        if (StoryMode.Instance.GetCreateAction(createId) is not { } made) return;
        if (delayRemove > 0) After(delayRemove, Remove);
        else Remove();

        void Remove()
        {
            made.Remove();
            StoryMode.Instance.ClearActionFromGlobal(made);
        }
    }
}
