import { type Figure, orBlank, orEmpty, reader } from '@/core/data/reader';

/** Of a stage, of what has none, or of the whole project. */
export type StageFigures = {
  n: Figure;
  kg: Figure;
  pct: Figure;
  /** Hours booked, in workshop and site, and what the ERP has for both together. */
  h: Figure;
  h_shop: Figure;
  h_site: Figure;
  h_all: Figure;
  /** Planned hours. */
  plan: Figure;
  /** Hours per tonne. */
  hpt: Figure;
  plan_hpt: Figure;
};

/** Parts name their stage by its code. */
export type Stage = StageFigures & {
  id: string | number;
  code: string;
  name: string | null;
  start: string | null;
  end: string | null;
  color: string | null;
  /** "late", "done", or another word of the server's. */
  status: string | null;
};

/** Parts that somebody put into a stage at once; without a code he took them out. */
export type StageOp = { id: string | number; code: string; by: string; at: string | null; n: Figure };

/** `a=get` */
export type StageOverview = {
  stages: Stage[];
  /** `why` says on what the hours were booked that fall on no stage. */
  none: StageFigures & { why?: { part: Figure; other: Figure; wait: Figure; rest: Figure } | null };
  total: StageFigures;
  /** Codes that parts have and no stage. */
  unknown: string[];
  can_write: boolean;
  last_op: StageOp | null;
};

/** As the server sends it: "g" for an assembly, its id, and what `StagePart` names. */
export type PartRow = readonly [
  kind: string,
  id: string | number,
  mark: string | null,
  descr: string | null,
  assembly: string | null,
  zone: string | null,
  type: string | null,
  profile: string | null,
  kg: Figure,
  stage: string | number | null,
  pct: Figure,
  members: Figure,
];

/** `a=parts` */
export type StagePartsReply = {
  rows: PartRow[];
  stages: { code: string; name: string | null }[];
  types: { key: string; name: string }[];
  can_write: boolean;
  last_op: StageOp | null;
};

export type StagePart = {
  /** By which it is put into a stage: "g:12". */
  key: string;
  isGroup: boolean;
  mark: string;
  descr: string;
  assembly: string;
  zone: string;
  type: string;
  profile: string;
  kg: number;
  stage: string;
  pct: number;
  members: number;
};

export type StagePartList = Omit<StagePartsReply, 'rows'> & { parts: StagePart[] };

/** Codes may come as figures. */
const code = orBlank;

export const readOverview = reader<StageOverview>(
  { stages: [reader<Stage>({ code })], unknown: [code], none: orEmpty },
  'total',
);

const readReply = reader<StagePartsReply>({
  rows: [],
  stages: [reader<StagePartsReply['stages'][0]>({ code })],
  types: [],
});

const text = (value: string | number | null) => String(value ?? '');
const figure = (value: Figure) => Number(value) || 0;

export function readParts(reply: unknown): StagePartList {
  const { rows, ...list } = readReply(reply);
  const parts = rows.map(
    ([kind, id, mark, descr, assembly, zone, type, profile, kg, stage, pct, members]): StagePart => ({
      key: `${kind}:${id}`,
      isGroup: kind === 'g',
      mark: text(mark),
      descr: text(descr),
      assembly: text(assembly),
      zone: text(zone),
      type: text(type),
      profile: text(profile),
      kg: figure(kg),
      stage: text(stage),
      pct: figure(pct),
      members: figure(members),
    }),
  );
  return { ...list, parts };
}

/** What a change answers. */
export type StageReply = {
  /** How many parts it was about, and how many an undo has left where they are. */
  n?: Figure;
  skip?: Figure;
  /** Of a stage that was saved or deleted. */
  code?: string;
  old_code?: string;
  moved?: Figure;
  made?: unknown[];
};
