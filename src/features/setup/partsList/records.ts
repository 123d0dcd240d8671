import { type Figure, type Reader, reader } from '@/core/data/reader';
import { readSetup, type SetupRecord } from '../base/records';

/** A line of the parts list. `qty` pieces; what the type is counted in, of all of them, is `scope_qty`. */
export type BomLine = {
  id: string | number;
  code: string;
  stage: string;
  name: string;
  type_key: string;
  qty: Figure;
  scope_qty: Figure;
  unit: string;
  weight_unit_kg: Figure;
  /** Its profile. */
  note: string;
};

/** `conv`: kilograms of a metre or a square metre. */
type BomType = { key: string; name: string; unit: string; conv: Figure };

export type BomStage = { code: string; name: string };

/** GET `/api/kurulum.php?a=get&part=bom_rows` */
export type BomRecord = {
  rows: BomLine[];
  types: BomType[];
  stages: BomStage[];
  /** The client's revisions: a line may belong to one. */
  revs: { id: string | number; name: string }[];
  can: boolean;
};

export const readBom = reader<BomRecord>({ rows: [], types: [], stages: [], revs: [] });

/** Lines, their weight, and how many of them have none. */
export type BomSummary = { n: Figure; kg: Figure; m: Figure };

export type BomSetup = SetupRecord & { bom: BomSummary };

export const readBomSetup = readSetup as Reader<BomSetup>;

/** A line as it is typed. */
export type BomFields = {
  /** A code, empty for none, "+" for a new one with the name `stage_name`. */
  stage: string;
  stage_name: string;
  no: string;
  name: string;
  type: string;
  qty: string;
  /** Of one piece, in the unit of its type; in kilograms where that counts pieces. */
  amount: string;
  profile: string;
  /** The id of a revision. */
  rev: string;
};

/** Places in the list that was sent. `f` names the fields that are wrong. */
export type BomReply = { saved: number[]; errors: { i: number; msg: string; f?: string[] | null }[] };
