Console.WriteLine("Skillet Storm");
