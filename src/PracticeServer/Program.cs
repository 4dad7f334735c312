Console.WriteLine("PracticeServer");
