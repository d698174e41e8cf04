using Realm.Game.Common.Motion;

namespace Realm.Game.Tests.Support;

/// <summary>A monster that writes down what happens to it. Its body is one unit high and half as wide.</summary>
sealed class Target : MonsterDisplay
{
    public readonly List<string> Seen = [];
    public MonsterVo Record => (MonsterVo)GetVo()!;

    public Target(ulong id, float x, ulong hp, SysMonsterVo? record = null)
    {
        GameData.Add((uint)id, record ?? new SysMonsterVo { quality = 1 });
        SetVo(new MonsterVo { Id = id, monsterId = (uint)id, Type = DisplayType.MONSTER, Hp = hp, CurHp = hp });
        Create(null, true);
        gameObject!.Position = new(x, 1, 0);
    }

    public override Rectangle GetDisplay2DBox() => new(new(Position.X, Position.Y + 0.5f), 0.5f, 1);
    public override void DoDeath() => Seen.Add("dies");
    public override void CheckHurtDrop() => Seen.Add("drops");
    public override void BeAttacked(ActionVo vo) => Seen.Add("reels");
}

/// <summary>The local player's body, which writes down what happens to it.</summary>
sealed class NotingHero : MeDisplay
{
    public readonly List<string> Seen = [];

    public override Rectangle GetDisplay2DBox() => new(new(Position.X, Position.Y + 0.5f), 0.5f, 1);
    public override void DoDeath() => Seen.Add("dies");
    public override void BeAttacked(ActionVo vo) => Seen.Add("reels");
}

/// <summary>The local player at (1, 1), looking to the right, with an attack of 100 and a skill that reaches four units.</summary>
sealed class Fight
{
    public readonly NotingHero Me = new();
    public readonly SysMapVo Map = new() { type = 2, subtype = 1, scene_pos = "1" };
    public readonly Damage Damage;
    public readonly SysSkillBaseVo Skill;

    public Fight()
    {
        GameData.Reset();
        var vo = MeVo.instance;
        vo.Type = DisplayType.ROLE;
        vo.AttMin = vo.AttMax = 100;
        vo.Hp = vo.CurHp = 1000;
        vo.Hit = 10000;
        Me.SetVo(vo);
        Me.Create(null, true);
        Me.gameObject!.Position = new(1, 1, 0);
        AppMap.Instance.me = Me;
        MapParser.Instance.MapVo = Map;
        MapParser.Instance.CacheMapTypes(true);
        MapParser.Instance.NeedSyn = false;
        DamageCheck.isFirstMeAttack = false;
        Skill = GameData.Add(100101, new SysSkillBaseVo { unikey = 100101, id = 100101, data_per = 10000, target_num = 9, harm_ratio = 10000, special_data = [90, 20, 10] });
        Damage = new() { skillVo = Skill, actionVo = GameData.Add(1001, new SysSkillActionVo()), enemyList = [] };
    }

    /// <summary>One check; every roll hits plainly.</summary>
    public bool Strike(params Target[] targets) => Plainly(() => DamageCheck.Instance.CheckMeInjured2D(Me, Damage, [.. targets], 0, MapParser.Instance.NeedSyn));

    public bool Plainly(Func<bool> check)
    {
        var before = Platform.Random;
        Platform.Random = new Plain();
        try { return check(); }
        finally { Platform.Random = before; }
    }

    /// <summary>Always in the middle: hits, and is never critical.</summary>
    sealed class Plain : Random
    {
        public override long NextInt64(long minValue, long maxValue) => (minValue + maxValue) / 2;
    }
}
