namespace Realm.Game.Modules.Welfare;

/// <summary>The state of a reward, also on the wire.</summary>
public enum StatusReward : byte { canNotGet, Get, hadGet }
