/** Invented people, in the order in which the teams get them. */
const NAMES = {
  british: {
    men: 'Owen Alfie Joel Wilf George Rory Callum Ned Edwin Toby Idris Lewis Barney Hugo Gareth Seth Percy',
    women: 'Beth Hattie Freya Polly Martha Daisy Orla Stella Nell Kitty Maeve',
    last: `Garside Thackray Penhale Wetherall Inskip Lockyer Barrowby Fenwick Marchmont Stanyon Quested Holloway Oakden
      Dunmore Calloway Netherby Rusbridge Eastlake Venning Kestle Ashdown Underhill Jarrow Pickersgill Tolliver Brimble
      Cottrill Ackland Dewhurst Farthing Ibbotson Elmhirst Goodacre Larkham Hebblewhite Kerslake Merrifield Orchard
      Pomfret Nettleton Ridsdale Tredwin Sallow Wainfleet Yelland Birkett Applegarth Upchurch Cheverton Epworth Furnival
      Dunnock Grimshaw Isherwood Haddow Lathbury`,
  },
  indian: {
    men: 'Pranav Kabir Tejas Gautam Eshan Mihir Rohan Aarav Nikhil Manav Sameer Chetan Anay',
    women: 'Leela Devika Anjali Jaya Mira Tara Sunita Radha',
    last: `Kotwal Zaveri Deshmane Rangan Phadke Tambay Hariharan Ekbote Oberai Vaidyan Nambiar Ghoshal Sabharwal Adhikary
      Chaudhuri Bhandary Murdeshwar Kelkar Lohokare Talwalkar Pattnayak Ranade Mahapatra Upadhye Joglekar Thorat
      Khandekar Bakshi Sengupta Nerurkar Purohit Vartak Chitnis Menezes Kulshrestha`,
  },
  pakistani: {
    men: 'Hamza Danyal Omar Faris Bilal Zain Haroon Adeel Idrees Rayyan Kashif Muneeb',
    women: 'Samira Farah Zoya Yasmin Nadia Hina Aliza Mahnoor',
    last: `Qureishi Lakhani Farooqui Gardezi Waheedi Bukhari Mahmoodi Tiwana Jafri Khokhar Ilyasi Rizvi Noorani Siddiqui
      Bangash Chishti Hashmi Lodhi Zaidi Makhdoom Niazi Sherazi Mirza Abbasi Soomro Kazmi Janjua Gilani Warraich Baloch
      Rehmani Malhi Orakzai Qazi Awan`,
  },
  caribbean: {
    men: 'Keston Orville Jomo Alden Selwyn Glenroy Nevin Clyde Fabian Winston Denzil Elroy Lionel',
    women: 'Shanice Imani Zora Celia Joelle Bria Maya Renée',
    last: `Octave Salandy Valmont Yearwood Baptiste Delacour Lestrade Nesbeth Philbert Theophile Wiltshire Alphonse
      Roachford Celestine Eversley Quashie Fontenelle Kellman Hippolyte Mondesir Grenville Isidore Joachim Bourdeau
      Prescod Toussaint Duverney Thorington Laborde Springette Regisford Cuffy Marcelline Tannis Gaspard`,
  },
  australian: {
    men: 'Lachlan Brodie Hamish Darcy Angus Flynn Cooper Heath Ewan Koby Reid Jarrah',
    women: 'Willa Tessa Matilda',
    last: `Carmody Abernathy Wollcott Dalrymple Farrelly Kingscote Hartigan Mulgrave Corrigan Pickering Strachan Tully
      McAllan Drummond`,
  },
  southAfrican: {
    men: 'Corne Lwazi Jaco Piet Sizwe Kobus Ruan Thabiso Francois Bongani Hennie Ewald',
    women: 'Anika Lerato Ilse Nomsa Zanele',
    last: `Verwey Mokoena Cloete Zondi Goosen Bosman Ndaba Engelbrecht Sithebe Lategan Khoza Vermaak Dlomo Swanepoel
      Mthethwa Rademeyer Oosthuis Mabuza Uys Terblanche Kriel`,
  },
};

/**
 * Follows the keys of `NAMES`, so a new group there is an origin at once. It needs all three
 * lists, as `inventedName` looks them up by name.
 */
export type Origin = keyof typeof NAMES;

/**
 * How many names have been taken from each list, by origin and list. It lives as long as the
 * module and is never reset: asking twice for the same person gives two different names, and who
 * gets which name depends on the order of the calls.
 */
const given = new Map<string, number>();

/** The next name. No two people of the league share a last name, so that a scorecard shows who is who. */
export function inventedName(origin: Origin, woman: boolean): { firstName: string; lastName: string } {
  // Takes one name from a list and moves that list's counter on. Men and women have separate
  // counters for first names but share the one for last names.
  const next = (list: 'men' | 'women' | 'last') => {
    // The long lists run over several lines, so line breaks and indentation separate names just as
    // single spaces do. A name put in the middle of a list shifts all later ones; one added at the
    // end changes nothing until the list has been used up.
    const names = NAMES[origin][list].split(/\s+/);
    const key = `${origin} ${list}`;
    const index = given.get(key) ?? 0;
    given.set(key, index + 1);
    // Starts again at the top when the list is used up: with three names, the fourth call has
    // index 3, and 3 % 3 = 0 gives the first again. Last names therefore stay unique only while an
    // origin has no more people than last names.
    return names[index % names.length]!;
  };
  return { firstName: next(woman ? 'women' : 'men'), lastName: next('last') };
}
