Console.WriteLine("Kickvale");
