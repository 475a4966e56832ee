/** Invented people: a squad draws its players' names from one or more of these. */
const NAMES = {
  british: {
    men: 'Alfie Callum Edwin George Idris Joel Lewis Ned Owen Rory Toby Wilf Barney',
    women: 'Beth Daisy Freya Hattie Kitty Martha Polly Stella',
    last: 'Ashdown Barrowby Calloway Dunmore Eastlake Fenwick Garside Holloway Inskip Jarrow Kestle Lockyer Marchmont Netherby Oakden Penhale Quested Rusbridge Stanyon Thackray Underhill Venning Wetherall',
  },
  southAsian: {
    men: 'Aarav Bilal Chetan Eshan Gautam Hamza Ishaan Kabir Manav Omar Pranav Rohan Zain',
    women: 'Devika Farah Jaya Leela Nadia Samira Tara Yasmin',
    last: 'Adhikary Bhandary Chaudhuri Deshmane Ekbote Farooqui Ghoshal Hariharan Ilyasi Jafri Kotwal Lakhani Mahmoodi Nambiar Oberai Phadke Qureishi Rangan Sabharwal Tambay Vaidyan Waheedi Zaveri',
  },
  caribbean: {
    men: 'Alden Clyde Denzil Elroy Fabian Glenroy Jomo Keston Lionel Nevin Orville Selwyn Winston',
    women: 'Bria Celia Imani Joelle Maya Renée Shanice Zora',
    last: 'Alphonse Baptiste Celestine Delacour Eversley Fontenelle Grenville Hippolyte Isidore Joachim Kellman Lestrade Mondesir Nesbeth Octave Philbert Quashie Roachford Salandy Theophile Valmont Wiltshire Yearwood',
  },
  southern: {
    men: 'Brodie Corne Darcy Ewan Francois Griffin Hamish Jaco Kobus Lachlan Piet Ruan Tane',
    women: 'Anika Carys Ilse Lerato Mereana Nomsa Tessa Willa',
    last: 'Abernathy Bosman Cloete Dalrymple Engelbrecht Ferreiro Goosen Hartigan Ihaka Jansen Kruger Lategan Mokoena Ngata Oosthuis Parata Rangihuna Swanepoel Tamihana Uys Verwey Whareaitu Zondi',
  },
};

/**
 * Follows the keys of `NAMES`, so a new group there becomes a valid origin without further change,
 * provided it has `men`, `women` and `last`.
 */
export type Origin = keyof typeof NAMES;

/** The lengths of the lists have no common divisor, so a full name comes back only after hundreds of others. */
export function inventedName(origin: Origin, number: number, woman: boolean): { firstName: string; lastName: string } {
  // The lists are split at single spaces, so a name cannot contain one, and a doubled space would
  // add an empty name.
  const first = NAMES[origin][woman ? 'women' : 'men'].split(' ');
  const last = NAMES[origin].last.split(' ');
  // Both lists are walked by the same number, each starting over at its own end. With 13 first
  // names for men and 23 last names, number 13 is back at the first first name but has the
  // fourteenth last name; the pair returns after 13 * 23 = 299 numbers, or 8 * 23 = 184 for women.
  // The number must be whole and not negative, as a negative remainder finds no name. Adding names
  // changes who a number stands for.
  return { firstName: first[number % first.length]!, lastName: last[number % last.length]! };
}
