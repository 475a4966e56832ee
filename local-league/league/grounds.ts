/*
 * Keeps the fixed list of grounds and finds them by team, club or id. Ids aren't written down but
 * follow from the order of `HOMES`, and `homeGround` counts on the same order, so a row put in the
 * middle would move teams to other grounds.
 */
import { INTERNATIONAL, LEAGUE } from './clubs.ts';

export interface Ground {
  groundId: number;
  clubId: number;
  name: string;
  address: string;
}

/** The home ground of each team, in the order of the teams. */
const HOMES: [number, string, string][] = [
  [LEAGUE, 'Harbour Meadow', '2 Quay Street, Larkmoor'],
  [LEAGUE, 'The Mill Field', 'Mill Lane, Larkmoor'],
  [LEAGUE, 'Northgate Common', '41 Northgate, Larkmoor'],
  [LEAGUE, 'Saltmarsh Oval', 'Sluice Road, Larkmoor'],
  [LEAGUE, 'Beech Avenue', 'Beech Avenue, Upper Larkmoor'],
  [LEAGUE, 'Quarry Bottom', 'Old Quarry Road, Stonely'],
  [LEAGUE, 'Windle Park', 'Park Gate, Windle'],
  [LEAGUE, 'Station Road Ground', 'Station Road, Larkmoor'],
  [INTERNATIONAL, 'Banyan Park', 'Banyan Park'],
  [INTERNATIONAL, 'Crown Meadow', 'Crown Meadow'],
  [INTERNATIONAL, 'Southern Bay Oval', 'Southern Bay'],
  [INTERNATIONAL, 'Palm Point', 'Palm Point'],
  [INTERNATIONAL, 'Table Rock Stadium', 'Table Rock'],
  [INTERNATIONAL, 'Five Rivers Ground', 'Five Rivers'],
];

const GROUNDS: Ground[] = HOMES.map(([clubId, name, address], index) => ({
  groundId: index + 1,
  clubId,
  name,
  address,
}));

/**
 * Team 103 plays on ground 3. Teams above 200 come after the eight league grounds, so team 201
 * plays on ground 9. The result isn't looked up; `findGround` does that.
 */
export function homeGround(teamId: number): number {
  return teamId > 200 ? teamId - 192 : teamId - 100;
}

export function groundsOf(clubId: number): Ground[] {
  return GROUNDS.filter((ground) => ground.clubId === clubId);
}

export function findGround(groundId: number): Ground | undefined {
  return GROUNDS.find((ground) => ground.groundId === groundId);
}
