import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { useFlash } from '@/kit/useFlash';
import { openReport } from '@/shared/report/openReport';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { DetailsSheet } from './DetailsSheet';
import { DossierScreen, type DossierView } from './DossierScreen';
import { DocumentChoice } from './document/DocumentChoice';
import { DossierDocument } from './document/DossierDocument';
import { loadDossier, prepareDossier, storeMeta } from './load';
import { dossierDraft, dossierQuery, metaOf } from './model/cover';
import type { DossierCover, DossierMeta } from './records';
import { withStored } from './useDossier';

/** The quality dossier, as a link asks for it. */
export default () => <DossierScreen View={DocumentView} />;

function DocumentView({ pid, params, data: { context, summary }, query }: DossierView) {
  const [choice, choose] = useState<Partial<DossierCover>>({});
  const [isEditing, setEditing] = useState(false);
  const details = useDraft<DossierMeta>(`dossier details ${pid}`, metaOf(context.meta));
  const [doneLine, tell] = useFlash();

  // Without a word about it, the link means the whole project in German, whatever the cover says.
  const { ship, stage, lang } = params;
  const asked = { ...params, lang: lang || 'de', scope: ship || stage ? undefined : '' };
  const cover = { ...dossierDraft(context, summary, asked), ...choice };
  const wanted = dossierQuery(pid, cover);
  const loaded = useData(async () => ({ wanted, doc: await loadDossier(pid, cover) }), [wanted], {
    offline: `dossier|${wanted}`,
  });
  const doc = loaded.data?.wanted === wanted ? loaded.data.doc : null;

  const createPdf = async () => openReport(await prepareDossier(pid, await loadDossier(pid, cover)));

  async function saveDetails() {
    await details.saveOver({
      look: query.look,
      read: now => metaOf(now.context.meta),
      send: meta =>
        query.change(async () => {
          await storeMeta(pid, meta);
          return { meta };
        }, withStored),
    });
    setEditing(false);
    tell(wt('kp.saved'));
    await Promise.all([query.reload(), loaded.reload()]);
  }

  const head = (
    <PageHead pid={pid} title={doc?.title || wt('kp.dossier')} sub={doc?.badge ?? ''}>
      <View style={styles.head}>
        <View style={styles.buttons}>
          <Button kind="pri" icon="doc" title={wt('kp.qd_pdf')} onPress={createPdf} />
          {context.can && <Button icon="edit" title={wt('qdx.f_title')} onPress={() => setEditing(true)} />}
        </View>
        <DocumentChoice cover={cover} scopes={summary.scopes} onChange={change => choose({ ...choice, ...change })} />
      </View>
    </PageHead>
  );
  return (
    <>
      <DataPage q={{ ...loaded, data: doc }} head={head} footer={doneLine}>
        {shown => (
          <Panel>
            <DossierDocument pid={pid} doc={shown} />
          </Panel>
        )}
      </DataPage>
      {isEditing && loaded.status !== 403 && (
        <DetailsSheet draft={details} onSave={saveDetails} onClose={() => details.leave(() => setEditing(false))} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  head: { gap: 12, marginTop: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
