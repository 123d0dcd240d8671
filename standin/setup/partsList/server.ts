import { randomUUID } from 'node:crypto';
import type { Context } from 'hono';
import type { BomFields, BomRecord, BomReply, BomSummary } from '@/features/setup/partsList/records';
import type { Position } from '@/steel/records';
import { stamp } from '../../days';
import { log } from '../../history/changes';
import { revisions } from '../../parts/revisions';
import { codeOf, saveStage, stageOf } from '../../planning/stages';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import type { State } from '../../state';
import { quantity } from '../../steel/figures';
import type { Steel } from '../../steel/records';
import { steelOf } from '../../steel/request';
import { sum } from '../../sum';
import { textIn } from '../../texts/serverTexts';
import { nameIn } from '../../words';
import { followRules } from '../partInclusion/inclusion';
import { addRoom, setupRecord } from '../record';
import { maySetUp, setupToEdit } from '../rights';

const isCompleted = (state: State, pid: number) => state.projects.some(({ id, completed }) => id === pid && completed);

function linesOf(c: Context<Env>): BomRecord {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { positions, types, stages } = steelOf(c);
  const byKey = new Map(types.map(type => [type.type_key, type]));
  return {
    // What was typed last stands on top.
    rows: positions.toReversed().map(position => {
      const type = byKey.get(position.type_key ?? '');
      const unit = type?.unit || 'kg';
      return {
        id: position.id,
        code: position.pos_no ?? '',
        stage: codeOf(position.stage),
        name: position.description ?? '',
        type_key: position.type_key ?? '',
        qty: position.qty ?? 1,
        scope_qty: /^m2?$/.test(unit) ? quantity(position, type) : 0,
        unit,
        weight_unit_kg:
          Number(position.weight_unit_kg) || Number(position.weight_total_kg ?? 0) / (Number(position.qty) || 1),
        note: position.profile ?? '',
      };
    }),
    types: types
      .filter(({ is_active }) => (is_active ?? 1) !== 0)
      .map(type => ({
        key: type.type_key,
        name: nameIn(type, user.lang),
        unit: type.unit || 'kg',
        conv: type.kg_per_unit ?? 0,
      })),
    stages: stages.map(({ code, name }) => ({ code: codeOf(code), name: name ?? '' })),
    revs: revisions(state, pid).map(({ id, rev_label }) => ({ id, name: rev_label })),
    can: maySetUp(state, user, pid),
  };
}

function summary({ positions }: Steel): BomSummary {
  const kg = Math.round(sum(positions, ({ weight_total_kg }) => weight_total_kg));
  return { n: positions.length, kg, m: positions.filter(part => !Number(part.weight_total_kg)).length };
}

addRoom({
  fields: c => ({ bom: summary(steelOf(c)) }),
  parts: { bom_rows: linesOf },
  done: { bom: (state, pid) => state.steel(pid).positions.length > 0 },
});

/** The fields of a line that are wrong. */
function faultsOf({ stage, stage_name, no, type, qty, amount }: BomFields, steel: Steel) {
  const isFine = {
    stage: stage === '+' ? stage_name.trim() !== '' : !stage || !!stageOf(steel, stage),
    no: no.trim() !== '',
    type: steel.types.some(({ type_key }) => type_key === type),
    qty: Number(qty) > 0 && Number.isInteger(Number(qty)),
    amount: Number(amount) > 0,
  };
  return Object.entries(isFine).flatMap(([field, isSo]) => (isSo ? [] : [field]));
}

/** A stage that exists already is that stage. */
function stageFor(steel: Steel, { stage, stage_name }: BomFields) {
  if (stage !== '+') return stage;
  const name = stage_name.trim();
  const known = steel.stages.find(each => each.name === name);
  if (known) return codeOf(known.code);
  let number = steel.stages.length + 1;
  while (stageOf(steel, number)) number++;
  saveStage(steel, '', { code: String(number), name, sort_order: number });
  return String(number);
}

function positionFrom(steel: Steel, line: BomFields): Position {
  const type = steel.types.find(({ type_key }) => type_key === line.type);
  const amount = Number(line.amount);
  const qty = Number(line.qty);
  const isMeasured = /^m2?$/.test(type?.unit ?? '');
  const weight_unit_kg = isMeasured ? amount * Number(type?.kg_per_unit ?? 0) : amount;
  return {
    id: randomUUID(),
    stage: stageFor(steel, line),
    pos_no: line.no.trim(),
    description: line.name.trim(),
    profile: line.profile.trim(),
    type_key: line.type,
    qty,
    weight_unit_kg,
    weight_total_kg: weight_unit_kg * qty,
    length_mm: type?.unit === 'm' ? amount * 1000 : 0,
    area_m2: type?.unit === 'm2' ? amount : 0,
  };
}

function addToRevision({ var: { state, user } }: Context<Env>, pid: number, rev: string, part: Position) {
  const lines = revisions(state, pid).find(({ id }) => String(id) === rev)?.lines;
  lines?.push({
    id: Date.now() + lines.length,
    kind: 'add',
    unit: `pos:${part.id}`,
    text: part.description || part.pos_no || '',
    reset: [],
    extra_hours: 0,
    delta: Number(part.weight_total_kg),
    created_at: stamp(),
    created_by: user.name,
  });
}

export const pages: Pages = {
  '/api/kurulum.php': {
    async bom_save(c) {
      const steel = setupToEdit(c);
      const { state, user } = c.var;
      const pid = projectId(c);
      if (isCompleted(state, pid)) refuse(textIn(user.lang, 'kur.st.ro'), 403);
      const { rows } = await c.req.json<{ rows: BomFields[] }>();
      const reply: BomReply = { saved: [], errors: [] };
      rows.forEach((line, i) => {
        if (!line.no && !line.name && !line.amount) return;
        const f = faultsOf(line, steel);
        if (f.length) {
          reply.errors.push({ i, msg: textIn(user.lang, `kur.bom.e_${f[0]}`), f });
          return;
        }
        const part = positionFrom(steel, line);
        steel.positions.push(part);
        if (line.rev) addToRevision(c, pid, line.rev, part);
        reply.saved.push(i);
      });
      if (reply.saved.length) {
        followRules(state, pid);
        const text = `Malzeme listesine elle kalem girildi (${reply.saved.length} kalem)`;
        log(state, user, { pid, module: 'setup', entity: 'bom_manual', action: 'create', summary: text });
      }
      return { ...setupRecord(c), ...reply };
    },
  },
};
