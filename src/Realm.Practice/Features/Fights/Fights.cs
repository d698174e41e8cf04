namespace Realm.Practice.Features;

/// <summary>
/// Who strikes whom. On a map that is not synchronised the client fights alone and reports the dead; on the others the hits are
/// reported, and the world keeps everybody's strength.
/// </summary>
sealed class Fights : PracticeFeature
{
    public const byte MonstersOnly = 9, PlayersToo = 10;

    const byte LastMode = 11, ModeChange = 34, WasKilled = 1;

    public sealed class Stance
    {
        public byte Mode { get; set; } = MonstersOnly;
    }

    protected override void Register()
    {
        On<Request_3_53>(ChangeMode);
        On<Request_4_12>(Report);
        On<Request_13_11>(ShowSkill);
        On<Request_13_12>(Strike);
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.pkMode = hero.State<Stance>().Mode;
    protected internal override void Describe(Hero hero, PMapRole record) => record.pkMode = hero.State<Stance>().Mode;

    static void ChangeMode(Hero hero, Request_3_53 wish)
    {
        var stance = hero.State<Stance>();
        if (wish.pkMode > LastMode)
        {
            hero.Send(Reply_3.write_3_53(ResultCodes.NotOffered, stance.Mode));
            return;
        }
        stance.Mode = wish.pkMode;
        hero.Send(Reply_3.write_3_53(ResultCodes.Done, stance.Mode));
        hero.Place?.Send(hero.Change(ModeChange, stance.Mode), except: hero);
    }

    void Report(Hero hero, Request_4_12 death)
    {
        if (hero.Place is not { IsSynchronised: false } place || !place.Beasts.TryGetValue(death.id, out var beast))
        {
            hero.Send(Reply_4.write_4_12(ResultCodes.NotOffered, death.id));
            return;
        }
        hero.Keep(death.hp, death.mp);
        hero.Send(Reply_4.write_4_12(ResultCodes.Done, death.id, (uint)beast.Kind.id, death.dieType, death.x, death.y));
        (beast.X, beast.Y) = (death.x, death.y);
        Walking.Put(hero, death.roleX, death.roleY);
        Other<Monsters>().Fall(place, beast, death.dieType == WasKilled ? hero : null);
    }

    void ShowSkill(Hero hero, Request_13_11 use)
    {
        // A client also reports the monsters that attack its hero, and as players. All have seen those by 13/9.
        if (use.type == ActorKind.Player && use.id != hero.Id) return;
        Other<Health>().Stir(hero);
        hero.Place?.Send(
            Reply_13.write_13_11(hero.Id, use.type, use.petId, use.skillId, use.x, use.y, use.angle, use.targetX, use.targetY),
                except: hero);
    }

    void Strike(Hero hero, Request_13_12 hits)
    {
        if (hero.Place is not { IsSynchronised: true } place) return;
        foreach (var hit in hits.damage)
            if (hit.type == ActorKind.Monster && place.Beasts.TryGetValue((uint)hit.id, out var beast))
            {
                Other<Monsters>().Wound(place, beast, hit.hurt, hero);
            }
            else if (hit.type == ActorKind.Player && place.Heroes.Find(other => other.Id == hit.id) is { } other)
            {
                other.Send(Reply_13.write_13_13([hit]));
                Other<Health>().Hurt(other, hit.hurt, other == hero ? null : hero);
            }
    }
}
