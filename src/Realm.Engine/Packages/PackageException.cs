namespace Realm.Engine.Packages;

/// <summary>A package that is missing, damaged or of another make. The message names it.</summary>
public sealed class PackageException(string message, Exception? cause = null) : IOException(message, cause);
