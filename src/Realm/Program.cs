Console.WriteLine("realm");
