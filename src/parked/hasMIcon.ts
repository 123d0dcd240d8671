import { M_ICONS } from '@/kit/mIcons';

/** Whether the menus have an icon of this name: `MIcon` draws a file for all others. */
export const hasMIcon = (name: string) => Object.keys(M_ICONS).includes(name);
