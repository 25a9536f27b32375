Console.WriteLine("Korvex");
