/** The name is all that tells one area from another: parts carry it. `n` of them lie there. */
export type SiteArea = { name: string; n: number };

/** GET `/api/kurulum.php?a=get&part=konum` */
export type AreaData = { areas: SiteArea[]; can?: boolean };
