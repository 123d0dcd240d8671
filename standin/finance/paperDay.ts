import { date } from '../words';

/** As the pages of budget and profit write a day, so that paper and screen agree: in English the month stands first. */
export const paperDay = (lang: string | undefined, day: string) => date(lang, day).replace(/^(\d+)\/(\d+)/, '$2/$1');
