import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { AlertBox, NoteBox } from '@/kit/notices';
import { WT } from '@/kit/tables';
import { useFlash } from '@/kit/useFlash';
import { useSheet } from '@/kit/useSheet';
import { openReport } from '@/shared/report/openReport';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { Err } from '@/ui/Err';
import { TrText } from '@/ui/TrText';
import { ContentsPanel } from './ContentsPanel';
import { CoverPanel } from './CoverPanel';
import { DetailsSheet } from './DetailsSheet';
import type { DossierView } from './DossierScreen';
import { loadDossier, prepareDossier, storeMeta } from './load';
import { coverOf, dossierForm, metaOf } from './model/cover';
import { OpenItemsSheet } from './OpenItemsSheet';
import { PreviewSheet } from './PreviewSheet';
import { type CoverReply, type DossierContext, type DossierDoc, readCover } from './records';
import { StatePanel } from './StatePanel';
import { withStored } from './useDossier';
import { useHandover } from './useHandover';
import { WarningsPanel } from './WarningsPanel';

export function Editor({ pid, params, data: { context, summary }, query }: DossierView) {
  const { can, completed, project, delivered, today } = context;
  const [asked, setAsked] = useState(params);
  const draft = useDraft(`dossier ${pid}`, dossierForm(context, summary, asked), { question: can ? undefined : null });
  const cover = coverOf(draft.values);
  const [chosenDate, setDate] = useState('');
  const [preview, openPreview, closePreview] = useSheet<DossierDoc>();
  const [hasDetails, showDetails] = useState(false);
  const [doneLine, tell] = useFlash();
  const [err, setErr] = useState('');
  const showErr = (error: unknown) => setErr(messageOf(error));
  const handover = useHandover({
    pid,
    query,
    save,
    onStored: () => tell(wt('kp.saved')),
  });
  const date = (delivered?.at || chosenDate || today).slice(0, 10);

  const post = <T,>(action: string, body: object) => api<T>(`/api/kapanis.php?a=${action}&pid=${pid}`, body);

  /** Gives the cover as it is stored then. */
  async function save() {
    const stored = await draft.saveOver({
      look: query.look,
      read: data => dossierForm(data.context, data.summary, asked),
      send: form =>
        query.change(async () => {
          await storeMeta(pid, metaOf(form));
          const reply = await post<CoverReply>('qd_save', coverOf(form));
          return { meta: metaOf(form), cover: readCover({ ...coverOf(form), ...reply.cover }) };
        }, withStored),
    });
    // From now on what was stored counts, and no longer what the link had asked for.
    setAsked({});
    await query.reload();
    return stored?.cover ?? cover;
  }

  async function saveAndTell() {
    await save();
    showDetails(false);
    tell(wt('kp.saved'));
  }

  async function createPdf() {
    setErr('');
    const isDirty = can && draft.isDirty;
    if (isDirty && !(await confirm(t('Kaydedilmemiş değişiklik var.'), '', wt('common.save')))) return;
    const stored = isDirty ? await save().catch(showErr) : cover;
    const doc = await prepareDossier(pid, await loadDossier(pid, stored ?? cover));
    // What couldn't be stored can be printed, but it is no version of the dossier.
    if (can && stored) {
      const mark = () => post<Pick<DossierContext, 'made'>>('qd_made', { rev: stored.rev });
      await query.change(mark, (data, { made }) => withStored(data, { made })).catch(showErr);
    }
    await openReport(doc);
  }

  function deliver(isOn: boolean) {
    setErr('');
    handover.deliver(isOn, date).catch(showErr);
  }

  // It is no fault while it is on its way.
  const Unsent = handover.isRunning ? NoteBox : AlertBox;

  const head = (
    <PageHead pid={pid} title={wt('kp.dossier')} sub={dotted(project?.number, project?.name)}>
      <TrText style={WT.note}>{wt('kp.qd_lead')}</TrText>
      <View style={styles.buttons}>
        <Button kind="pri" icon="doc" title={wt('kp.qd_pdf')} onPress={createPdf} />
        <Button icon="search" title={t('Önizle')} onPress={async () => openPreview(await loadDossier(pid, cover))} />
      </View>
    </PageHead>
  );
  return (
    <>
      <DataPage q={query} head={head} footer={err ? <Err text={err} /> : doneLine}>
        {() => (
          <>
            {!can && <NoteBox>{wt(completed ? 'kp.qd_done_ro' : 'kp.qd_ro')}</NoteBox>}
            {handover.isUnsent && (
              <>
                <Unsent>{t('Teslim kaydedildi, ama dosya müşteri portalına gitmedi.')}</Unsent>
                <Button title={t('Tekrar dene')} busy={handover.isRunning} onPress={handover.publishAgain} />
              </>
            )}
            <CoverPanel
              draft={draft}
              scopes={summary.scopes}
              onDetails={() => showDetails(true)}
              onSave={can ? saveAndTell : undefined}
            />
            <ContentsPanel
              summary={summary}
              chosen={cover.secs}
              onChange={can ? (key, isOn) => draft.edit({ [`section ${key}`]: isOn }) : undefined}
            />
            <WarningsPanel warnings={summary.warn} />
            <StatePanel
              context={context}
              date={date}
              onDate={setDate}
              isDelivering={handover.isRunning}
              onDeliver={deliver}
            />
          </>
        )}
      </DataPage>
      {preview && (
        <PreviewSheet
          pid={pid}
          doc={preview}
          cover={cover}
          scopes={summary.scopes}
          onEdit={draft.edit}
          onPdf={createPdf}
          onClose={closePreview}
        />
      )}
      {hasDetails && (
        <DetailsSheet draft={draft} onSave={can ? saveAndTell : undefined} onClose={() => showDetails(false)} />
      )}
      {handover.openItems && (
        <OpenItemsSheet
          pid={pid}
          open={handover.openItems}
          warnings={summary.warn}
          onDeliver={() => handover.deliver(true, date, true)}
          onClose={handover.closeOpenItems}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12 },
});
