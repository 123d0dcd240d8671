import type { Context } from 'hono';
import type { Lang } from '@/core/texts';
import type { GroupRow, InclusionRecord } from '@/features/setup/partInclusion/records';
import { typeNames } from '../../daily/partList';
import { stamp } from '../../days';
import { codeOf } from '../../planning/stages';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import type { Account, State } from '../../state';
import { unitsOf } from '../../steel/figures';
import type { Steel } from '../../steel/records';
import { steelOf } from '../../steel/request';
import { addRoom, marked } from '../record';
import { maySetUp } from '../rights';
import {
  type HeadSet,
  headsOf,
  include,
  inclusion,
  inclusionIn,
  keepRule,
  keyOf,
  mainProfile,
  type Row,
  rowOf,
  undo,
} from './inclusion';

const projectOf = (state: State, pid: number) => state.projects.find(({ id }) => id === pid);

/** Whoever starts a project takes its parts as they are. */
addRoom({
  done: { kapsam: (state, pid) => !!state.steel(pid).positions.length && projectOf(state, pid)?.phase !== 'hazirlik' },
});

const mayChange = ({ var: { state, user } }: Context<Env>, pid: number) => maySetUp(state, user, pid);

/** The project of a change. */
function toChange(c: Context<Env>) {
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  if (!mayChange(c, pid)) refuse('Bu işlem için yetkiniz yok.', 403);
  return pid;
}

function packNames({ packlists, packlist_items }: Steel) {
  const names = new Map<string, Set<string>>();
  for (const { id, name, no } of packlists) {
    for (const { position_id } of packlist_items[id] ?? []) {
      names.set(position_id, (names.get(position_id) ?? new Set()).add(name || no || ''));
    }
  }
  return names;
}

const nameFor = ({ lang = 'tr' }: Account, named: Record<Lang, string>) => named[lang as Lang];

function rulesOf({ var: { state, user } }: Context<Env>, pid: number) {
  const heads = headsOf(state, pid);
  return inclusion(state, pid).rules.map(({ id, kind, value, by, at, heads: own }) => ({
    id,
    kind,
    value,
    by,
    at,
    names: heads.filter(({ group }) => own.includes(group.key)).map(({ group }) => nameFor(user, group)),
  }));
}

function recordOf(c: Context<Env>): InclusionRecord {
  const { state, user } = c.var;
  const steel = steelOf(c);
  const pid = projectId(c);
  const heads = headsOf(state, pid);
  const included = inclusionIn(steel);
  const packs = packNames(steel);
  const rows = new Map<string, GroupRow>();
  const units = unitsOf(steel).map(unit => {
    const { record, members, kg } = unit;
    const row = rowOf(unit);
    const r = row ? `${row.kind}:${row.value}` : '';
    if (row) rows.set(r, { id: r, ...row });
    return {
      k: keyOf(unit),
      no: record.code ?? record.pos_no ?? '',
      nm: record.name ?? record.description ?? '',
      pr: mainProfile(unit),
      r,
      t: record.type_key ?? '',
      s: codeOf(record.stage),
      z: record.zone ?? '',
      pk: [...new Set(members.flatMap(({ id }) => [...(packs.get(id) ?? [])]))],
      kg,
      st: heads.map(head => included(unit, head)).join(''),
    };
  });
  const { last } = inclusion(state, pid);
  return {
    can: mayChange(c, pid),
    heads: heads.map(({ group, area }) => ({
      key: group.key,
      name: nameFor(user, group),
      area: area.key,
      area_name: nameFor(user, area),
    })),
    units,
    rows: [...rows.values()],
    types: typeNames(steel, user.lang),
    stages: steel.stages.map(({ code, name }) => ({ code: codeOf(code), name: name ?? '' })),
    rules: rulesOf(c, pid),
    undo: last && { n: last.parts.length, by: last.by, at: last.at },
  };
}

type Body = { keys: string[]; set: HeadSet; rule: Row | null };

export const pages: Pages = {
  '/api/kapsam.php': {
    get: recordOf,
    async save(c) {
      const pid = toChange(c);
      const { state, user } = c.var;
      const { keys, set, rule } = await c.req.json<Body>();
      const heads = headsOf(state, pid);
      const isKnown = Object.keys(set).every(key => heads.some(({ group }) => group.key === key));
      if (!isKnown) refuse('Bu arada bir şey değişti. Bakıp yeniden onaylayın.', 409);
      const wanted = new Set(keys);
      const units = unitsOf(state.steel(pid)).filter(unit => wanted.has(keyOf(unit)));
      const who = { by: user.name, at: `${stamp()}:${String(new Date().getSeconds()).padStart(2, '0')}` };
      const parts = include(state, pid, units, set);
      const kept = rule ? keepRule(state, pid, rule, set, who) : undefined;
      if (parts.length) inclusion(state, pid).last = { parts, ...who, rule: kept };
      marked(state, pid).add('kapsam');
      return { ...recordOf(c), changed: parts.length };
    },
    undo(c) {
      const changed = undo(c.var.state, toChange(c));
      return { ...recordOf(c), changed };
    },
    async rule_del(c) {
      const pid = toChange(c);
      const { id } = await c.req.json<{ id: number }>();
      const own = inclusion(c.var.state, pid);
      own.rules = own.rules.filter(rule => rule.id !== id);
      return { rules: rulesOf(c, pid) };
    },
  },
};
