/** Whether a flag of the service is set: 1, "1", true or "true". */
export const isSet = (flag: unknown): boolean => flag === true || flag === 'true' || Number(flag) === 1;
