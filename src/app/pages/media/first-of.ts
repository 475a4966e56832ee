import { type Delivered, given } from '../../records/given';

/** The first story of a list that may have more. */
export const firstOf = <Item>(stories: Delivered<Item[]>): Delivered<Item> => (given(stories) ? stories[0] : stories);
