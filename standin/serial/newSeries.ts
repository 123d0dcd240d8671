import type { Series } from './records';

/** A series in which nothing has happened yet. */
export const newSeries = (values: Pick<Series, 'id' | 'code'> & Partial<Series>): Series => ({
  number: '',
  name: '',
  description: '',
  location: 'regensburg',
  status: 'active',
  rate: null,
  products: [],
  requests: [],
  made: {},
  hours: [],
  days: {},
  closed: {},
  resp: { shop: [], pm: [], ka: [] },
  shop_manual: false,
  log: [],
  ...values,
});
