/*
 * Decides which view of a series is shown for a key. Each view in the table has a title and a test
 * of whether the reply holds what it needs; `viewFor` asks both the table and that test, and falls
 * back to the public view.
 */
import type { ComponentType } from 'react';
import type { SeriesHost } from './base/host';
import type { SeriesBoot, ViewKey } from './base/records';
import { Hours } from './hours/Hours';
import { Output } from './output/Output';
import { Puantaj } from './puantaj/Puantaj';
import { PublicView } from './requests/PublicView';
import { Requests } from './requests/Requests';
import { Setup } from './setup/Setup';
import { UnitCosts } from './unitCost/UnitCosts';

type View = { title: string; View: ComponentType<{ host: SeriesHost }>; has: (boot: SeriesBoot) => boolean };

/** A view needs its members of the reply: who may not see it doesn't get them. */
const VIEWS: Record<Exclude<ViewKey, 'pub'>, View> = {
  req: { title: 'p5.ser.m.req', View: Requests, has: ({ menu }) => menu.some(({ k }) => k === 'req') },
  work: { title: 'p5.ser.m.work', View: Output, has: ({ day }) => !!day },
  puantaj: { title: 'p5.ser.puantaj_t', View: Puantaj, has: ({ day }) => !!day },
  hours: { title: 'p5.ser.m.hours', View: Hours, has: ({ hist }) => !!hist },
  setup: { title: 'p5.ser.m.setup', View: Setup, has: ({ setup }) => !!setup },
  cost: { title: 'p5.ser.m.cost', View: UnitCosts, has: ({ hist, months }) => !!hist && !!months },
};

/**
 * Asks for own keys only, so an inherited name such as "toString" is no view. "pub" isn't one
 * either.
 */
export const isView = (key = ''): key is keyof typeof VIEWS => Object.hasOwn(VIEWS, key);

/**
 * Gives the key of a text, not the text itself; empty for "pub".
 */
export const titleKeyOf = (key: ViewKey) => (isView(key) ? VIEWS[key].title : '');

/**
 * A reply with `hist` but without `months` opens the hours, yet leads to the public view for the
 * costs.
 */
export const viewFor = (key: ViewKey, boot: SeriesBoot) =>
  isView(key) && VIEWS[key].has(boot) ? VIEWS[key].View : PublicView;
