import type { Context } from 'hono';
import type { StageForm } from '@/features/planning/stages/form';
import type { PartRow, StageOp, StageOverview, StagePartsReply, StageReply } from '@/features/planning/stages/records';
import { typeNames } from '../../daily/partList';
import { stamp, today } from '../../days';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import { doneIn, unitsOf } from '../../steel/figures';
import type { Steel } from '../../steel/records';
import { steelOf, steelToEdit } from '../../steel/request';
import { rightsOf } from '../../steel/rights';
import { textIn } from '../../texts/serverTexts';
import { moveHours, stageFigures } from '../stageFigures';
import { assign, codeOf, deleteStage, partsOf, saveStage, stageOf, undo } from '../stages';

const compareNatural = (a: unknown, b: unknown) => codeOf(a).localeCompare(codeOf(b), 'tr', { numeric: true });

const sorted = ({ stages }: Steel) =>
  stages.toSorted((a, b) => Number(a.sort_order ?? 0) - Number(b.sort_order ?? 0) || compareNatural(a.code, b.code));

const nextPlace = ({ stages }: Steel) => Math.max(0, ...stages.map(stage => Number(stage.sort_order ?? 0))) + 1;

/** Codes of parts that no stage has. */
const unknownIn = (steel: Steel) =>
  [...new Set(partsOf(steel).map(({ stage }) => codeOf(stage)))]
    .filter(code => code && !stageOf(steel, code))
    .sort(compareNatural);

function lastOp({ assignments }: Steel): StageOp | null {
  const last = assignments.findLast(({ undone }) => !undone);
  return last ? { id: last.id, code: last.code, by: last.by, at: last.at, n: last.parts.length } : null;
}

function statusOf(start: string, end: string, { n, pct }: { n: number; pct: number }) {
  if (!n) return '';
  if (pct >= 99.95) return 'done';
  if (end && end < today()) return 'late';
  return pct || (start && start <= today()) ? 'run' : 'plan';
}

function get(c: Context<Env>): StageOverview {
  const steel = steelOf(c);
  const { stages, none, total } = stageFigures(c.var.state, projectId(c));
  return {
    stages: sorted(steel).flatMap(({ id, code, name = '', color = '', start_date, end_date }) => {
      const figures = stages.get(codeOf(code));
      const [start, end] = [start_date ?? '', end_date ?? ''];
      return figures
        ? { id, code: codeOf(code), name, start, end, color, status: statusOf(start, end, figures), ...figures }
        : [];
    }),
    none,
    total,
    unknown: unknownIn(steel),
    can_write: rightsOf(c.var.state, c.var.user, projectId(c)).plan === true,
    last_op: lastOp(steel),
  };
}

function parts(c: Context<Env>): StagePartsReply {
  const steel = steelOf(c);
  return {
    rows: unitsOf(steel).map((unit): PartRow => {
      const { kind, record, members, kg } = unit;
      const { id, zone = '', type_key = '', stage = '', profile = '', assembly = '' } = record;
      const pct = Math.round(1000 * (doneIn(steel, unit) ?? 0)) / 10;
      return kind === 'group'
        ? ['g', id, record.code ?? '', record.name ?? '', '', zone, type_key, '', kg, stage, pct, members.length]
        : [
            'p',
            id,
            record.pos_no ?? '',
            record.description ?? '',
            assembly,
            zone,
            type_key,
            profile,
            kg,
            stage,
            pct,
            0,
          ];
    }),
    stages: sorted(steel).map(({ code, name = '' }) => ({ code: codeOf(code), name })),
    types: Object.entries(typeNames(steel, c.var.user.lang)).map(([key, name]) => ({ key, name })),
    can_write: rightsOf(c.var.state, c.var.user, projectId(c)).plan === true,
    last_op: lastOp(steel),
  };
}

async function move(c: Context<Env>): Promise<StageReply> {
  const steel = steelToEdit(c, 'plan');
  const { keys, code } = await c.req.json<{ keys: string[]; code: string }>();
  if (code && !stageOf(steel, code)) refuse(textIn(c.var.user.lang, 'asm.e_gone'), 404);
  const wanted = new Set(keys);
  const chosen = [
    ...steel.groups.filter(({ id }) => wanted.has(`g:${id}`)),
    ...steel.positions.filter(({ id, group_id }) => !group_id && wanted.has(`p:${id}`)),
  ];
  const changed = assign(steel, code, chosen);
  // Pressed again after a lost answer it changes nothing, and the first time can still be undone.
  const { assignments } = steel;
  if (changed.length) {
    assignments.push({ id: assignments.length + 1, code, by: c.var.user.name, at: stamp(), parts: changed });
  }
  return { n: changed.length };
}

/** "#RGB" or "#RRGGBB", also with a transparency. */
const COLOUR = /^#(?:([\da-f]{3}){1,2}|([\da-f]{4}){1,2})$/i;

async function save(c: Context<Env>): Promise<StageReply> {
  const steel = steelToEdit(c, 'plan');
  const { id, ...sent } = (await c.req.json<{ stage: StageForm & { id: string | number } }>()).stage;
  const old = steel.stages.find(stage => codeOf(stage.id) === codeOf(id));
  const { lang } = c.var.user;
  if (id && !old) refuse(textIn(lang, 'asm.e_gone'), 404);
  const { start_date, end_date, ...form } = sent;
  const code = form.code.trim().replace(/\s+/g, ' ');
  if (!code) refuse(textIn(lang, 'asm.e_code'));
  if (start_date && end_date && start_date > end_date) refuse(textIn(lang, 'asm.e_dates'));
  const twin = steel.stages.find(each => each !== old && codeOf(each.code).toLowerCase() === code.toLowerCase());
  if (twin) refuse(textIn(lang, 'asm.e_dup').replace('{n}', [twin.code, twin.name].filter(Boolean).join(' · ')));
  // What is stored already may stay, whatever it is.
  if (form.color !== old?.color && !COLOUR.test(form.color)) refuse('Rengi #RRGGBB biçiminde yazın (ör. #274d7e).');
  const old_code = codeOf(old?.code);
  const dates = { start_date: start_date || null, end_date: end_date || null };
  const place = old ? {} : { sort_order: nextPlace(steel) };
  const { moved } = saveStage(steel, id, { ...form, ...dates, ...place, code, name: form.name.trim() });
  if (old) moveHours(c.var.state, projectId(c), old_code, code);
  return { code, old_code, moved };
}

async function remove(c: Context<Env>): Promise<StageReply> {
  const steel = steelToEdit(c, 'plan');
  const { id } = await c.req.json<{ id: string | number }>();
  const stage = steel.stages.find(each => codeOf(each.id) === codeOf(id));
  if (!stage) refuse(textIn(c.var.user.lang, 'asm.e_gone'), 404);
  return { code: codeOf(stage.code), n: deleteStage(steel, stage) };
}

const COLOURS = ['#274d7e', '#2e6fb0', '#d98b1f', '#1f8a5b', '#7c3aed', '#c2541b', '#0891b2', '#8b1e2d'];

function createMissing(c: Context<Env>): StageReply {
  const steel = steelToEdit(c, 'plan');
  const word = textIn(c.var.user.lang, 'asm.stage');
  const made = unknownIn(steel).map((code, i) => {
    const look = { name: `${word} ${code}`, color: COLOURS[i % COLOURS.length] };
    return saveStage(steel, '', { code, ...look, sort_order: nextPlace(steel) }).stage;
  });
  return { made };
}

async function takeBack(c: Context<Env>): Promise<StageReply> {
  const steel = steelToEdit(c, 'plan');
  const { op } = await c.req.json<{ op: string | number }>();
  const assignment = steel.assignments.find(({ id }) => codeOf(id) === codeOf(op));
  return assignment ? undo(steel, assignment) : refuse('Bulunamadı.', 404);
}

export const pages: Pages = {
  '/api/asamalar.php': {
    get,
    parts,
    assign: move,
    save,
    delete: remove,
    create_missing: createMissing,
    undo: takeBack,
  },
};
