import type { ProgressReportData, ReportKind, ReportSectionChoice } from './records';
import { REPORT_SECTIONS, type ReportSection } from './records';

export const REPORT_SECTION_DEFAULTS: Record<ReportKind, ReportSection[]> = {
  ext: REPORT_SECTIONS.filter(key => key !== 'hrs' && key !== 'int'),
  int: REPORT_SECTIONS.filter(key => key !== 'hrs'),
};

/** The sections that a report of this kind can have, as far as there is something to show in them. */
export function offeredSections({ hrs, dem, ncr, ncr_pick }: ProgressReportData, kind: ReportKind): ReportSection[] {
  const isExternal = kind === 'ext';
  const has: { [key in ReportSection]?: boolean } = {
    hrs: isExternal && !!hrs,
    dem: !!dem,
    ncr: Object.keys(ncr ?? {}).length > 0 || (isExternal && ncr_pick.length > 0),
    int: !isExternal,
  };
  return REPORT_SECTIONS.filter(key => has[key] ?? true);
}

/** Sections stand in the order they were chosen in. */
export const toggled = <T>(list: readonly T[], entry: T, isOn: boolean): T[] => [
  ...list.filter(each => each !== entry),
  ...(isOn ? [entry] : []),
];

/** What the phone has kept of the choice. */
export function storedSections(text: string | null): ReportSectionChoice {
  try {
    return JSON.parse(text ?? '') ?? {};
  } catch {
    return {};
  }
}
