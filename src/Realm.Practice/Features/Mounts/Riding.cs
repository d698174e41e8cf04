namespace Realm.Practice.Features;

/// <summary>Getting into the saddle and out of it. A rider is as fast as its mount, and everybody sees that.</summary>
sealed class Riding : PracticeFeature
{
    const byte Ride = 1, Dismount = 2, MountKey = 17;

    sealed class Seat
    {
        public SysMount? Mount { get; set; }
    }

    protected override void Register()
    {
        On<Request_68_9>((hero, wish) => hero.Send(Reply_68.write_68_9(Switch(hero, wish.opt), wish.opt)));
        When<Died>(died => Sit(died.Hero, null));
        When<MapEntered>(entered =>
        {
            if (!MayRide(entered.Hero)) Sit(entered.Hero, null);
        });
    }

    static SysMount? Under(Hero hero) => hero.Session == null ? null : hero.Visit<Seat>().Mount;

    bool MayRide(Hero hero) => !hero.Dead && Rules.Row<SysMapVo>(hero.Character.Map) is { can_ride: true };

    /// <summary>The client asks in every frame until it sees the change, so asking for what is so already is no fault.</summary>
    ushort Switch(Hero hero, byte wish)
    {
        var mount = wish == Ride ? Other<Mounts>().InUse(hero) : null;
        if (wish is not (Ride or Dismount)) return ResultCodes.NotOffered;
        if (wish == Ride && mount == null) return Mounts.Refused.NotOwned;
        if (wish == Ride && !MayRide(hero)) return Mounts.Refused.NotHere;
        Sit(hero, mount);
        return ResultCodes.Done;
    }

    public void ChangeMount(Hero hero)
    {
        if (Under(hero) != null) Sit(hero, Other<Mounts>().InUse(hero));
    }

    static void Sit(Hero hero, SysMount? mount)
    {
        if (Under(hero) == mount) return;
        hero.Visit<Seat>().Mount = mount;
        hero.Show(MountKey, mount?.id ?? 0, mount?.speed[0] ?? 0);
        hero.Remeasure();
    }

    /// <summary>Whatever else makes it faster or slower comes on top.</summary>
    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (Under(hero) is { } mount) sum.AddPassing(Attr.Speed, mount.speed[0] - (long)Growth.Pace);
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) =>
        (record.mountId, record.mountSpeed) = (Under(hero)?.id ?? 0, Under(hero)?.speed[0] ?? 0);

    protected internal override void Describe(Hero hero, PMapRole record) =>
        (record.mountId, record.mountSpeed) = (Under(hero)?.id ?? 0, Under(hero)?.speed[0] ?? 0);
}
