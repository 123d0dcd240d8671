import { useEffect, useMemo, useState } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { loadPieces } from '@/steel/pieces';
import type { WorkRowsReply } from '../units/records';
import type { AwProject } from './host';
import { type AwBoard, readAwBoard, readAwNcrs, readAwReports } from './records';
import { type AwShownPart, awStages, NO_FILTER } from './rules';
import { withSteps } from './rulesSteps';

/** The board of many parts takes seconds to load: it follows once the user pauses. */
const PAUSE_MS = 3000;

const partsOf = (board: AwBoard) =>
  new Map(awStages(board, NO_FILTER).flatMap(({ parts }) => parts.map(part => [part.key, part])));

/** The pieces of a project in the workshop, their reports and their non-conformances. */
export function useBoard(pid: number) {
  const focus = true;
  const load = (query: string) => api(`/api/awform.php?a=${query}&pid=${pid}`);
  const board = useData(
    () =>
      loadPieces(
        pid,
        () => load('get').then(readAwBoard),
        ({ stages }, { key, step }) => {
          const part = stages.flatMap(({ parts }) => parts).find(each => each.key === key);
          return part && step in part.gp
            ? { pct: part.gp[step] ?? 0, units: part.rows.map(({ st }) => st[step] ?? 0) }
            : undefined;
        },
      ),
    [pid],
    { focus, offline: `board|${pid}` },
  );
  const lists = useData(
    async () => {
      const [reports, ncrs] = await Promise.all([load('list&v=all'), load('list&v=ncr')]);
      return { reports: readAwReports(reports).rows, ncrs: readAwNcrs(ncrs) };
    },
    [pid],
    { focus, offline: `work reports|${pid}` },
  );
  const project = useData(() => api<{ project?: AwProject | null }>(`/api/app.php?a=project&pid=${pid}`), [pid]);

  const { data } = board;
  const parts = useMemo(() => (data ? partsOf(data) : new Map<string, AwShownPart>()), [data]);

  /** Counts the saved steps that the server's figures don't show yet. */
  const [stepped, setStepped] = useState(0);
  useEffect(() => {
    if (!stepped) return;
    const timer = setTimeout(board.reload, PAUSE_MS);
    return () => clearTimeout(timer);
  }, [stepped]);

  return {
    board,
    lists,
    /** Null until it is known. */
    project: project.data?.project,
    /** By their keys, each with the name of its stage. */
    parts,
    /** A part as it is by now, which then shows. */
    look: async (key: string) => partsOf(await board.look()).get(key),
    reload: () => Promise.all([board.reload(), lists.reload()]),
    refresh: () => Promise.all([board.refresh(), lists.refresh()]),
    /** Steps were saved, and their parts have been read again. A load from before can't undo them. */
    takeSteps(rows: WorkRowsReply) {
      setStepped(count => count + 1);
      return board.change(async () => rows.units, withSteps);
    },
  };
}
