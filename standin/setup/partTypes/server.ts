import type { Context } from 'hono';
import type {
  PartTypeForm,
  SetupPartType,
  SetupTypesRecord,
  SpeedSuggestions,
} from '@/features/setup/partTypes/records';
import type { Area, ProductType } from '@/steel/records';
import { log } from '../../history/changes';
import { speedRows } from '../../planning/speed/speedRows';
import { setSpeed, speedOf } from '../../planning/speeds';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import { AREAS, hoursPerUnit, quantity } from '../../steel/figures';
import type { Steel } from '../../steel/records';
import { steelOf } from '../../steel/request';
import { textIn } from '../../texts/serverTexts';
import { nameIn } from '../../words';
import { addRoom } from '../record';
import { maySetUp, setupToEdit } from '../rights';

const STANDARD = ['profil', 'diger'];

const isMade = ({ scope_area }: ProductType) => scope_area !== 'saha';

const isOn = ({ is_active }: ProductType) => (is_active ?? 1) !== 0;

/** What the parts list has of each type. Parts without one are "diger", as in all planned hours. */
function amountsIn({ types, positions }: Steel) {
  const byKey = new Map(types.map(type => [type.type_key, { type, qty: 0, kg: 0 }]));
  for (const position of positions) {
    const amount = byKey.get(position.type_key ?? '') ?? byKey.get('diger');
    if (!amount) continue;
    amount.qty += quantity(position, amount.type);
    amount.kg += Number(position.weight_total_kg) || 0;
  }
  return byKey;
}

function typesOf(c: Context<Env>): SetupTypesRecord {
  const steel = steelOf(c);
  const amounts = amountsIn(steel);
  return {
    scope: steel.scope,
    can: maySetUp(c.var.state, c.var.user, projectId(c)),
    types: steel.types.map((type): SetupPartType => {
      const { type_key: key, name_tr, name_de, name_en, unit, color } = type;
      const { qty = 0, kg = 0 } = amounts.get(key) ?? {};
      return {
        key,
        tr: name_tr ?? '',
        de: name_de ?? '',
        en: name_en ?? '',
        color: color ?? '',
        name: nameIn(type, c.var.user.lang),
        unit: (unit || 'kg') as SetupPartType['unit'],
        fab: isMade(type) ? 1 : 0,
        on: isOn(type) ? 1 : 0,
        std: STANDARD.includes(key),
        qty,
        kg,
        conv: type.kg_per_unit ?? 0,
        shop: speedOf(steel, key, 'shop'),
        site: speedOf(steel, key, 'site'),
      };
    }),
    ...(c.req.query('sug') && { suggest: suggestions(c) }),
  };
}

/** What other projects have reached. The keys of added types are their own: one of the same name and unit is the same. */
function suggestions(c: Context<Env>): SpeedSuggestions {
  const { state, user } = c.var;
  const own = new Set(steelOf(c).types.map(type => `${type.type_key} ${type.unit} ${nameIn(type, user.lang)}`));
  const others = state.projects.filter(({ id, type }) => id !== projectId(c) && type === 'steel');
  return Object.fromEntries(
    others.flatMap(({ id, ...project }) =>
      speedRows(state, id, user.lang).flatMap(({ type, unit, name, area, speed }) =>
        speed && own.has(`${type} ${unit} ${name}`)
          ? [[`${type}:${area}`, { v: speed, from: `${project.number} ${project.name}`.trim() }]]
          : [],
      ),
    ),
  );
}

/** The sides on which a type is worked on. */
const sidesOf = ({ scope }: Steel, type: ProductType) =>
  AREAS.filter((area: Area) => (area === 'shop' ? scope !== 'site' && isMade(type) : scope !== 'shop'));

addRoom({
  parts: { types: typesOf },
  done: {
    types(state, pid) {
      const steel = state.steel(pid);
      const active = steel.types.filter(isOn);
      const amounts = amountsIn(steel);
      const used = active.filter(({ type_key }) => amounts.get(type_key)?.qty);
      const counted = used.length ? used : active;
      return (
        counted.length > 0 && counted.every(type => sidesOf(steel, type).every(area => hoursPerUnit(type, area) > 0))
      );
    },
  },
});

const inUserWords = (c: Context<Env>, key: string): never => refuse(textIn(c.var.user.lang, key));

export const pages: Pages = {
  '/api/kurulum.php': {
    async types_save(c) {
      const steel = setupToEdit(c);
      const { types } = await c.req.json<{ types: PartTypeForm[] }>();
      if (types.some(({ tr }) => !tr.trim())) inUserWords(c, 'kur.err.type_name');
      for (const { key, tr, de, en, unit, color, fab, on, ...speeds } of types) {
        const type = steel.types.find(({ type_key }) => type_key === key);
        if (!type) continue;
        Object.assign(type, { name_tr: tr, name_de: de, name_en: en, unit, color });
        type.is_active = Number(on) || STANDARD.includes(key) ? 1 : 0;
        const isMoved = isMade(type) !== !!Number(fab);
        if (isMoved) type.scope_area = Number(fab) ? 'all' : 'saha';
        for (const area of AREAS) {
          const speed = String(speeds[area] ?? '');
          if (!/^(\d+(\.\d+)?)?$/.test(speed)) inUserWords(c, 'sp.target_bad');
          if (isMoved || speed !== speedOf(steel, key, area)) setSpeed(steel, key, area, speed);
        }
      }
      const summary = `İş türleri ve plan saat kaydedildi (${types.length} tür)`;
      log(c.var.state, c.var.user, { pid: projectId(c), module: 'setup', entity: 'types', action: 'update', summary });
      return typesOf(c);
    },
    async type_add(c) {
      const steel = setupToEdit(c);
      const { tr, de, en, unit, fab } = await c.req.json<PartTypeForm>();
      if (!tr?.trim()) inUserWords(c, 'kur.err.type_name');
      let number = steel.types.length + 1;
      while (steel.types.some(({ type_key }) => type_key === `tur${number}`)) number++;
      const key = `tur${number}`;
      steel.types.push({
        type_key: key,
        name_tr: tr,
        name_de: de,
        name_en: en,
        unit,
        color: '#6a7585',
        fields_json: '[]',
        scope_area: Number(fab) ? 'all' : 'saha',
        is_active: 1,
        project_weight_pct: 0,
        kg_per_unit: null,
        sort_order: steel.types.length,
        norm_hours: 0,
        norm_hours_shop: 0,
        norm_hours_site: 0,
      });
      const summary = `İş türü eklendi: ${tr}`;
      log(c.var.state, c.var.user, {
        pid: projectId(c),
        module: 'setup',
        entity: 'types',
        action: 'create',
        entity_id: key,
        summary,
      });
      return { ...typesOf(c), key };
    },
  },
};
