import { useEffect, useMemo, useRef, useState } from 'react';
import { useData } from '@/core/data/useData';
import { recordOf } from '@/core/keys';
import { mergeAs } from '@/core/mergeAs';
import { amountParse, numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { loadBase } from '@/steel/base';
import type { SteelBaseReply } from '@/steel/records';
import { mayRecountIn } from '@/steel/recount';
import { loadSetup, saveSetup } from '../base/requests';
import { type PartUnit, readTypes, type SetupTypesRecord } from './records';
import {
  AREAS,
  fieldsOf,
  hasSide,
  inUnit,
  isCounted,
  onceSaved,
  setupTypesPayload,
  type TypeFields,
  typesIn,
  typeTitle,
} from './rules';

/** The part types of a project as they are stored, and what the user makes of them. They are saved together. */
export function useTypes(pid: number) {
  const query = useData(() => loadSetup(pid, 'types').then(readTypes), [pid], {
    focus: true,
    offline: `part types|${pid}`,
  });
  const { types: stored = [], scope = 'full' } = query.data ?? {};
  const record = useMemo(() => fieldsOf(stored), [query.data]);
  const draft = useDraft<TypeFields>(`part types ${pid}`, record, { question: { title: wt('kur.leave') } });
  const { values, changed, edit, saveOver } = draft;

  const [steel, setSteel] = useState<SteelBaseReply>();
  const hasNewUnit = changed.some(field => field.startsWith('unit '));
  useEffect(() => {
    // Without it these types show no planned hours.
    if (hasNewUnit)
      loadBase(pid).then(
        ({ raw }) => setSteel(raw),
        () => {},
      );
  }, [hasNewUnit]);

  // He may go on typing while something is looked up.
  const typed = useRef(values);
  typed.current = values;
  const typesNow = () => typesIn(typed.current, stored, steel);

  async function count(key: string, unit: PartUnit) {
    const before = stored.find(type => type.key === key);
    // The other unit may have been stored unheard: then this one is a change, too.
    if (unit === before?.unit) {
      const fields = ['unit', ...AREAS].map(field => `${field} ${key}`);
      return edit(recordOf(fields, field => record[field] ?? ''));
    }
    const { raw } = await loadBase(pid);
    const type = typesNow().find(type => type.key === key);
    if (before && type) edit(inUnit(unit, type, before, raw));
  }

  function check() {
    const types = typesNow();
    if (types.some(({ tr }) => !tr.trim())) throw new Error(wt('kur.err.type_name'));
    const speeds = types.flatMap(type =>
      AREAS.filter(area => hasSide(type, area, scope)).map(
        area => [`${typeTitle(type)} › ${wt(`kur.ty.sp_${area}`)}`, String(type[area])] as const,
      ),
    );
    numCheck(speeds, amountParse);
  }

  /** Undefined when the user thinks better of it. */
  async function save() {
    check();
    if (changed.some(isCounted) && !(await mayRecountIn(pid, types => onceSaved(types, typesNow())))) return;
    const sameSpeed = mergeAs<string | number>(typed => amountParse(String(typed)));
    return saveOver({
      look: query.look,
      read: now => fieldsOf(now.types),
      merge: Object.fromEntries(stored.flatMap(({ key }) => AREAS.map(area => [`${area} ${key}`, sameSpeed]))),
      send: (fields, _, now) => {
        const body = setupTypesPayload(typesIn(fields, now.types));
        return query.change(() => saveSetup<SetupTypesRecord>(pid, 'types_save', body).then(readTypes), 'reply');
      },
    });
  }

  return { draft, query, types: typesIn(values, stored, steel), typesNow, changes: changed.length, count, save };
}
