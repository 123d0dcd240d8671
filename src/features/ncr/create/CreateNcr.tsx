import { useCallback, useMemo, useRef, useState } from 'react';
import { useData } from '@/core/data/useData';
import { say } from '@/core/dialogs';
import { usePlace } from '@/core/frontPage';
import { useTries } from '@/core/offline/useTries';
import { api, upload } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { keyQuery, ncrPath } from '../model/path';
import { addUnits } from '../parts/addUnits';
import type { CreateNcrProps, NcrCreated } from '../pieces';
import { type NcrPart, readStageTemplates } from '../records';
import { readOpenNcrs } from '../replies';
import { AddFields } from './AddFields';
import { complete } from './complete';
import { type ChosenPart, type CreateBody, createBody, inProject, newNcr, openTo } from './form';
import { NewFields } from './NewFields';
import { PartField } from './PartField';
import { createNcr } from './requests';
import { findParts } from './usePartSearch';

/** Raises a non-conformance of a part, or adds the part to one that is open. */
export function CreateNcr({ list, scope: { pid, area }, start, onClose, onDone }: CreateNcrProps) {
  const templates = useData(async () => readStageTemplates(await api(ncrPath({ pid, area }, 'stage_tpl'))).tpl);
  // The register of all projects has no open ones to offer.
  const open = useData(
    async () => (pid ? readOpenNcrs(await api(ncrPath({ pid, area }, 'open_ncrs'))).list : []),
    [pid],
  );
  const blank = useMemo(
    () => ({ ...newNcr(list, { pid, area }, start), ncr: open.data?.[0]?.key ?? '' }),
    [list, open.data],
  );
  const name = useFormKey(`ncr new ${pid} ${start.unit?.kind} ${start.unit?.id}`);
  const place = usePlace();
  const draft = useDraft(name, blank, {
    proposed: ['project', 'found_on', 'area_sel', 'followers'],
    // Without a line no part can be found: what is typed waits until one can.
    waitsAt: templates.err ? place() : undefined,
  });
  const { values, edit } = draft;
  const [isAdding, setAdding] = useState(values.isAdding);
  const scope = { pid: values.project, area };
  const choosePart = useCallback((part: ChosenPart | null) => edit({ part }), []);
  const { unheard, send } = useTries<CreateBody>(name, draft.isDirty);
  /** Where a part has got to, though its photos or its note are to be sent again. */
  const joined = useRef('');

  function finish(created: NcrCreated) {
    draft.drop();
    return onDone(created);
  }

  async function store() {
    // The line may have gone since.
    if (!values.part) await findParts(values.project, '');
    return isAdding ? add() : create();
  }

  async function create() {
    const body = createBody(values, list.today);
    const lost = unheard();
    const created = await send(body, () => createNcr(scope, body, lost));
    if (!created) return;
    // It is there. Were the app closed now, the form must not offer it once more.
    draft.drop();
    const { item } = created;
    if (item) {
      const failures = await complete(scope, item.key, body, templates.data?.[values.template]);
      const what = failures.length ? [t('Şunlar kaydedilemedi:'), ...failures].join('\n') : '';
      await say(wt('ncr.created', { c: item.code }), what);
    } else if (created.missing) await say(wt('ncr.miss_created'));
    await finish(created);
  }

  async function add() {
    const { part, ncr: key } = values;
    if (!part) throw new Error(wt('ncr.pick_part'));
    if (!key) throw new Error(wt('ncr.cm_pick_need'));
    const { kind, id } = part;
    const code = open.data?.find(each => each.key === key)?.code ?? '';
    const reply = await addUnits(body => api(ncrPath(scope, 'parts_add'), { key, ...body }), code, [{ kind, id }]);
    if (!reply?.item) return;
    const place = `${key} ${kind}:${id}`;
    if (reply.added || reply.moved) joined.current = place;
    const added = reply.item.multi?.parts.find(each => each.kind === kind && String(each.uid) === String(id));
    if (added) await describe(key, added);
    await say(wt(joined.current === place ? 'ncr.cm_added' : 'ncr.cm_had', { c: code }));
    await finish({ item: { key, code } });
  }

  /** What has got through is not sent again with the rest. A note that the part has already stays. */
  async function describe(key: string, part: NcrPart) {
    if (values.photos.length) {
      const address = ncrPath(scope, 'part_upload', `${keyQuery(key)}&part=${part.id}&ph=b`);
      await draft.save(({ photos = [] }) => upload(address, photos), ['photos']);
    }
    const note = values.note.trim();
    if (!note || part.note?.includes(note)) return;
    await api(ncrPath(scope, 'part_note'), { key, part: part.id, note: [part.note, note].filter(Boolean).join('\n') });
  }

  return (
    <Sheet
      visible
      title={wt('ncr.new')}
      onClose={() => draft.leave(onClose)}
      actions={[
        {
          label: wt(isAdding ? 'ncr.cm_add_btn' : 'ncr.new'),
          primary: true,
          onPress() {
            edit({ isAdding });
            return draft.sending(store());
          },
        },
      ]}
    >
      <TrText style={WT.note}>{wt('ncr.new_lead')}</TrText>
      {!pid && (
        <Select
          label={wt('ncr.col.project')}
          value={values.project}
          options={openTo(list).map(({ id, number, name }) => [id, dotted(number, name)] as const)}
          onChange={project => edit(inProject(project, list))}
        />
      )}
      {!!values.project && <PartField project={values.project} part={values.part} onChange={choosePart} />}
      {!!open.data?.length && (
        <Field label={wt('ncr.cm_q')}>
          <SegTabs
            full
            options={[
              [false, wt('ncr.cm_new')],
              [true, wt('ncr.cm_add')],
            ]}
            value={isAdding}
            onChange={setAdding}
          />
        </Field>
      )}
      {isAdding ? (
        <AddFields draft={draft} open={open} />
      ) : (
        <NewFields key={values.project} draft={draft} list={list} scope={scope} templates={templates.data ?? []} />
      )}
    </Sheet>
  );
}
