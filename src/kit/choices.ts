export type Choice = string | number | boolean | null;

/** One of a list to choose from. A value is the chosen one only when it is identical: 1 is not '1'. */
export type Option<V extends Choice = string> = readonly [value: V, label: string];
