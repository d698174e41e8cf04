using Realm.SchemaGen;

// Called by the build of the two schema projects: what to generate, the folder of schema files, the folder to write.
return args switch
{
    ["protocol", var schemas, var output] => ProtocolGenerator.Run(schemas, output),
    ["tables", var schemas, var output] => TableGenerator.Run(schemas, output),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine("usage: schemagen protocol|tables SCHEMA-FOLDER OUTPUT-FOLDER");
    return 2;
}
