/** 7 is "ST-007". */
export const ncrRequestCode = (number: number) => `ST-${String(number).padStart(3, '0')}`;
