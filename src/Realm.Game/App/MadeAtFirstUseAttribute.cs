namespace Realm.Game.App;

/// <summary>
/// A Control that is made when it is first asked for, and hears nothing before: what the server says earlier is dropped, and some features
/// count on that. Every other Control is made at the start and after each logout.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class MadeAtFirstUseAttribute : Attribute;
