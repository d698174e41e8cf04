namespace Realm.Practice.Features;

/// <summary>The road on which a new character begins, and the story that a client has asked to have kept.</summary>
sealed class Stories : PracticeFeature
{
    const uint OpeningMap = 99999;
    const byte Query = 0, Record = 1;

    sealed class Kept
    {
        /// <summary>The number of the story to go on with; 0 is none.</summary>
        public uint Story { get; set; }
    }

    /// <summary>One walks it once.</summary>
    sealed class RoadRules(PracticeWorld world) : MapRules(world)
    {
        public override ushort Admit(Hero hero, SysMapVo map) => ResultCodes.NotOffered;
    }

    protected override void Register()
    {
        When<Created>(created =>
        {
            if (!World.TellsStory || World.SkipsOpening || Rules.Plan(OpeningMap) is not { } road) return;
            var me = created.Hero.Character;
            (me.Map, (me.X, me.Y)) = (OpeningMap, road.Arrival());
        });
        On<Request_3_59>((hero, request) =>
        {
            if (request.opType == Record) hero.State<Kept>().Story = request.info;
            if (request.opType is Query or Record) hero.Send(Reply_3.write_3_59(request.opType, hero.State<Kept>().Story));
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == OpeningMap ? new RoadRules(World) : null;
}
