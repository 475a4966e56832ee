/**
 * Lists the countries that the app offers and gives each an id and a picture. The ids aren't
 * written down anywhere: they follow from the order of `COUNTRY_COLOURS`, so a new country belongs
 * at the end. Putting one in between, or sorting the list, would change the id of every country
 * after it, and ids kept elsewhere would then mean another country.
 */
export interface Country {
  id: number;
  name: string;
  imagePath: string;
}

/** Code, name and colours, in the order in which the app offers them. A country's place in the list is its id. */
export const COUNTRY_COLOURS: [code: string, name: string, colours: string[]][] = [
  ['IND', 'India', ['#ff9933', '#ffffff', '#138808']],
  ['AUS', 'Australia', ['#012169', '#ffcd00']],
  ['ENG', 'England', ['#ffffff', '#ce1124']],
  ['NZL', 'New Zealand', ['#00247d', '#cc142b']],
  ['PAK', 'Pakistan', ['#ffffff', '#01411c']],
  ['RSA', 'South Africa', ['#de3831', '#007a4d', '#002395']],
  ['SRI', 'Sri Lanka', ['#ffb700', '#8d153a']],
  ['WIN', 'West Indies', ['#7b0041', '#f9e547']],
  ['BAN', 'Bangladesh', ['#006a4e', '#f42a41']],
  ['AFG', 'Afghanistan', ['#000000', '#d32011', '#007a36']],
  ['IRE', 'Ireland', ['#169b62', '#ffffff', '#ff883e']],
  ['ZIM', 'Zimbabwe', ['#006400', '#ffd200', '#d40000']],
  ['SCO', 'Scotland', ['#005eb8', '#ffffff']],
  ['NED', 'Netherlands', ['#ae1c28', '#ffffff', '#21468b']],
  ['NEP', 'Nepal', ['#dc143c', '#003893']],
  ['UAE', 'United Arab Emirates', ['#00732f', '#ffffff', '#000000']],
  ['OMA', 'Oman', ['#ffffff', '#db161b', '#008000']],
  ['NAM', 'Namibia', ['#003580', '#d21034', '#009543']],
  ['USA', 'United States', ['#3c3b6e', '#ffffff', '#b22234']],
  ['CAN', 'Canada', ['#ff0000', '#ffffff', '#ff0000']],
  ['PNG', 'Papua New Guinea', ['#ce1126', '#000000']],
  ['KEN', 'Kenya', ['#000000', '#bb0000', '#006600']],
  ['UGA', 'Uganda', ['#000000', '#fcdc04', '#d90000']],
  ['HKG', 'Hong Kong', ['#de2910', '#ffffff']],
  ['SIN', 'Singapore', ['#ed2939', '#ffffff']],
  ['MAS', 'Malaysia', ['#cc0001', '#ffffff', '#010066']],
  ['BER', 'Bermuda', ['#cf142b', '#ffffff']],
  ['JER', 'Jersey', ['#ffffff', '#df112d']],
  ['GER', 'Germany', ['#000000', '#dd0000', '#ffce00']],
  ['ITA', 'Italy', ['#009246', '#ffffff', '#ce2b37']],
  ['DEN', 'Denmark', ['#c60c30', '#ffffff']],
  ['THA', 'Thailand', ['#a51931', '#ffffff', '#2d2a4a']],
];

/**
 * The ids count from 1: India is 1 and Thailand, the last of the list, is 32. The code lives on
 * only in the path of the picture, "/countries/IND.svg" for India, and the colours aren't carried
 * over.
 */
export const COUNTRIES: Country[] = COUNTRY_COLOURS.map(([code, name], index) => ({
  id: index + 1,
  name,
  imagePath: `/countries/${code}.svg`,
}));
