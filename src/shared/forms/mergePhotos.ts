/** The latest photos, with those that the user has added and without those that he has removed since he opened them. */
export const mergePhotos = (latest: string[], shown: string[], opened: string[]) => [
  ...latest.filter(photo => shown.includes(photo) || !opened.includes(photo)),
  ...shown.filter(photo => !opened.includes(photo) && !latest.includes(photo)),
];
