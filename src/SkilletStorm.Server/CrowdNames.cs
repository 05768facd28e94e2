/*
 * Of works out a name from the id alone, so an id has the same name at every call and nothing
 * needs to be stored. Every eighth id takes the next nickname, and the ids between them go through
 * the first names in order. When those run out, the list starts again and each name gets an
 * addition, its kind chosen by Crowd.Dice. The lengths of the lists are tied to Crowd.Size, so
 * change them together.
 */
using System.Globalization;

namespace SkilletStorm.Server;

/// <summary>How made-up players call themselves: most by a first name, some by something else. They come from everywhere.</summary>
static class CrowdNames
{
    const int Nicknamed = 8;

    /// <summary>
    /// There are 263 names for the 525 ids without a nickname, just enough for two rounds. With one
    /// fewer, a third round would begin, and its additions might not tell two players apart.
    /// Inserting or moving a name renames players.
    /// </summary>
    static readonly string[] names =
    [
        "Ada", "Aiko", "Alba", "Amara", "Amir", "Anouk", "Anton", "Arda", "Astrid", "Aylin", "Bea", "Benno", "Bjarne", "Bruno", "Camille", "Carla",
        "Cem", "Chidi", "Chiara", "Clara", "Dario", "Deniz", "Diego", "Dora", "Edda", "Ebru", "Elias", "Elif", "Elin", "Emil", "Emre", "Enzo",
        "Esra", "Fabio", "Farah", "Felix", "Fiete", "Filip", "Fiona", "Frida", "Gina", "Giulia", "Greta", "Gustav", "Hana", "Hanne", "Haruto",
        "Hugo", "Ida", "Imani", "Ines", "Ivo", "Jana", "Jannis", "Joana", "Jonas", "Joost", "Juna", "Kai", "Karim", "Katya", "Kaya", "Kenji",
        "Kofi", "Lara", "Lars", "Leila", "Leo", "Levi", "Lina", "Linnea", "Liv", "Lotte", "Luca", "Lucia", "Maja", "Malik", "Malte", "Manon",
        "Mara", "Marek", "Mateo", "Mattis", "Mei", "Mila", "Milan", "Mina", "Mira", "Nadia", "Naomi", "Nela", "Nico", "Nika", "Nils", "Noah",
        "Noor", "Nuria", "Ole", "Olga", "Oskar", "Otto", "Paula", "Pavel", "Pedro", "Pia", "Priya", "Rafa", "Ravi", "Remy", "Romy", "Rosa",
        "Ruben", "Runa", "Saki", "Samir", "Sanne", "Selma", "Silas", "Sofia", "Sven", "Tara", "Tarek", "Teo", "Tessa", "Thea", "Tilda", "Tomas",
        "Tove", "Uma", "Vera", "Viggo", "Vito", "Wanda", "Wim", "Xenia", "Yara", "Yuki", "Yusuf", "Zoe", "Zora", "Abel", "Adele", "Agata", "Akira",
        "Alina", "Alma", "Amalia", "Anselm", "Antje", "Arjun", "Arno", "Arthur", "Asya", "Aurora", "Basil", "Beatriz", "Bela", "Bente", "Birte",
        "Boris", "Bram", "Carlos", "Cecilia", "Celine", "Cosmo", "Daniel", "Daria", "Demir", "Despina", "Dina", "Dominik", "Eira", "Ella", "Emma",
        "Erik", "Eva", "Ewa", "Ferdi", "Finja", "Flora", "Franca", "Franz", "Freya", "Gabriel", "Gerd", "Goran", "Hakan", "Harriet", "Hedda",
        "Helge", "Henri", "Hilde", "Ilse", "Ingo", "Irina", "Isak", "Isla", "Jasper", "Jette", "Jiro", "Jorge", "Josef", "Jule", "Kamila", "Karla",
        "Kasper", "Kira", "Klara", "Knut", "Lena", "Lilou", "Livia", "Lorenz", "Louis", "Luisa", "Magda", "Manuel", "Marie", "Marlon", "Matilda",
        "Max", "Melek", "Merle", "Mika", "Moritz", "Nala", "Nevin", "Nina", "Odin", "Olivia", "Omar", "Oona", "Pablo", "Petra", "Pierre", "Quinn",
        "Rania", "Ronja", "Rune", "Salma", "Sami", "Sarah", "Stella", "Tamara", "Theo", "Timo", "Tom", "Ulla", "Valentin", "Vincent", "Yannik",
        "Zita", "Signe", "Ottilie", "Renzo", "Mirja", "Ilias", "Anni", "Bodo", "Cleo", "Dalia", "Enno", "Fatma",
    ];
    /// <summary>
    /// There are 75, one for each multiple of 8 up to Crowd.Size, which is 600. A shorter list
    /// would make Of fail for the highest ids.
    /// </summary>
    static readonly string[] nicknames =
    [
        "Zimtschnecke", "PanPanic", "Mamma_Mia", "Krümel", "Ramenista", "Butterfly22", "Le Chef", "Käpt'n Karotte", "Sushi.ko", "Brotzeit",
        "MisterMango", "La Paella", "Pfannkuchen", "Nudelholz", "SaltyDog", "Currywurst", "Oma Erna", "Don Tortilla", "Croissant33", "WaffleTime",
        "Seebär", "Topfgucker", "Miss Pepper", "Gnocchi4ever", "Knoblauch", "Möwe7", "El Burrito", "Tante Gerda", "Chili con Carl", "Kombüse",
        "PommesPaul", "BonAppetit", "Rosinante", "Smørrebrød", "Matcha_Mo", "Spätzle", "Opa Heinz", "TeamTofu", "Flammkuchen", "Nonna Pina",
        "KitchenCat", "Kimchi Kim", "Löffel", "baklava99", "Hafenkatze", "Frau Holle", "Churro", "Pan y Tomate", "Risotto Rico", "Zwiebel",
        "Leuchtturm", "PizzaPete", "Fischers Fritz", "CrepeSuzie", "Bruzzler", "Mezze", "Lakritz", "BobaBoy", "Tiramisu", "Quarktasche",
        "Wok_n_Roll", "FetaFee", "Pfeffer", "Captain Cook", "Marmelade", "Ostsee-Olli", "TacoTuesday", "Bratkartoffel", "La dolce Vita",
        "Mohnblume", "NoodleNinja", "Sauerteig", "PestoPresto", "Apfelmus", "Lebkuchen",
    ];
    static readonly string[] foods = ["Curry", "Kiwi", "Latte", "Mango", "Pasta", "Pizza", "Ramen", "Sushi", "Taco", "Tofu"];

    /// <summary>Nobody has the name of another. A first name comes back once, and then with something that tells the two apart.</summary>
    public static string Of(int id)
    {
        // Id 8 takes the first nickname and id 600 the last, at index 74. Ids have to start at 1,
        // as 0 would give index -1.
        if (id % Nicknamed == 0) return nicknames[id / Nicknamed - 1];
        // Counts the ids without a nickname from 0 and without gaps: id 7 has place 6, and id 9
        // has place 9 - 1 - 1 = 7.
        var place = id - id / Nicknamed - 1;
        var name = names[place % names.Length];
        // The first round keeps the plain name. It ends with id 300, so id 301 has place 263 and
        // is back at "Ada".
        if (place < names.Length) return name;
        // Dice stays below 1, so this gives 0 to 3: a quarter get a number, a quarter a food and
        // half an initial. Id 301 could be "Ada38", "KiwiAda" or "Ada B.", depending on the roll.
        return (int)(Crowd.Dice("name", id) * 4) switch
        {
            0 => string.Create(CultureInfo.InvariantCulture, $"{name}{7 + id % 90}"),
            1 => $"{foods[id % foods.Length]}{name}",
            _ => $"{name} {"ABCDEFGHJKLMNPRSTVWZ"[id % 20]}.",
        };
    }
}
