import { reader } from '../data/reader';
import { toNumber } from '../figures';

export type ProjectEntry = {
  id: number;
  number: string;
  name: string;
  phase: string;
  type: string;
  completed: boolean;
};

/** Who is signed in, as the server tells it. */
export type MeRecord = {
  user: { id: number; name: string; role: string; lang: string; layout: string; avatar: string };
  /** The projects that the user may open, in the server's order. */
  projects: ProjectEntry[];
  /** Feature rights such as `audit`, `hse` and `daily`. */
  can: Record<string, boolean>;
};

export const readMe = reader<MeRecord>({
  user: reader<MeRecord['user']>({ id: toNumber }),
  projects: [reader<ProjectEntry>({ id: toNumber })],
  can: {},
});
