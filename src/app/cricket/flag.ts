/** A yes of the service's records: 1, "1", true or "true". */
export const isSet = (flag: unknown): boolean => flag === true || flag === 'true' || Number(flag) === 1;
