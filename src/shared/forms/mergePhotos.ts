/** The latest photos, with those that the user has added and without those that he has removed since he opened them. */
export const mergePhotos = <T = string>(latest: T[], shown: T[], opened: T[]) => [
  ...latest.filter(photo => shown.includes(photo) || !opened.includes(photo)),
  ...shown.filter(photo => !opened.includes(photo) && !latest.includes(photo)),
];

/** The same in `merge` of `saveOver`, for any list to which others add too. */
export const mergeChosen = <T>([opened = []]: T[][], mine: T[], now: T[]) => ({
  value: mergePhotos(now, mine, opened),
  isClash: false,
});
