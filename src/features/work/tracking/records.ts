import { type Figure, reader } from '@/core/data/reader';
import type { ShippingState } from '@/steel/workRecords';

/** GET `/api/qual.php?a=open_map`: what is open on the parts of a project, by "pos:p12" or "group:g3". */
export type OpenItemsMap = { units: Record<string, UnitOpenItems> };

export type UnitOpenItems = {
  /** A short text for each open non-conformance. */
  ncr: string[];
  /** Open inspections. */
  insp?: Figure;
  /** A revision touches the part. */
  rev?: boolean | number | null;
  /** Steps that were skipped knowingly. */
  seq?: { n: Figure } | null;
};

export const readOpenItems = reader<OpenItemsMap>({ units: { each: reader<UnitOpenItems>({ ncr: [] }) } });

/** GET `/api/work.php?a=loc_map`: how many pieces of each part are where, by the same keys. */
export type LocationMap = { units: Record<string, UnitLocations> };

/** Missing places count 0. */
export type UnitLocations = Partial<Record<ShippingState, number>>;

export const readLocations = reader<LocationMap>({ units: {} });
