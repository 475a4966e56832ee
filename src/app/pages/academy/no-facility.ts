/** The picture for a facility without one. */
export const NO_FACILITY = 'assets/imgs/cricketFacility1.jpg';
