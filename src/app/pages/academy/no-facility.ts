/** Stands in for a facility's picture. */
export const NO_FACILITY = 'assets/imgs/cricketFacility1.jpg';
