/** Of what the items have; what is no number counts as 0. */
export const sum = <T>(list: T[], value: (item: T) => unknown) =>
  list.reduce((all, item) => all + (Number(value(item)) || 0), 0);
