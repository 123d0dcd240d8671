import { wt } from '@/core/server/webDict';
import type { Area } from '@/steel/records';

/** The viewer's own area first. */
export const areaOrder = (focus: string): Area[] => (focus === 'site' ? ['site', 'shop'] : ['shop', 'site']);

export const areaName = (area: string) => wt(`ov.area.${area}`);
