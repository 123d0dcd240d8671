import { useState } from 'react';
import { messageOf } from '@/core/messageOf';
import { wt } from '@/core/server/webDict';
import type { Option } from '@/kit/choices';
import { Sheet } from '@/kit/Sheet';
import { Err } from '@/ui/Err';
import { Loading } from '@/ui/Loading';
import { DocumentChoice } from './document/DocumentChoice';
import { DossierDocument } from './document/DossierDocument';
import { loadDossier } from './load';
import type { DossierCover, DossierDoc } from './records';

type Props = {
  pid: number;
  /** For the cover as it is when the sheet opens. */
  doc: DossierDoc;
  cover: DossierCover;
  scopes: readonly Option[];
  onEdit: (change: Partial<DossierCover>) => void;
  onPdf: () => Promise<void>;
  onClose: () => void;
};

/** Shows the dossier before it is made. The cover takes another language or scope once there is a document for it. */
export function PreviewSheet({ pid, doc, cover, scopes, onEdit, onPdf, onClose }: Props) {
  const [shown, show] = useState(doc);
  const [isLoading, setLoading] = useState(false);
  const [err, setErr] = useState('');

  async function change(next: Partial<DossierCover>) {
    setErr('');
    setLoading(true);
    try {
      show(await loadDossier(pid, { ...cover, ...next }));
      onEdit(next);
    } catch (error) {
      setErr(messageOf(error));
    }
    setLoading(false);
  }

  return (
    <Sheet
      visible
      title={shown.title}
      sub={shown.badge ?? ''}
      onClose={onClose}
      actions={[{ label: wt('kp.qd_pdf'), icon: 'doc', primary: true, disabled: isLoading, onPress: onPdf }]}
    >
      <DocumentChoice cover={cover} scopes={scopes} busy={isLoading} onChange={change} />
      <Err text={err} />
      {isLoading ? <Loading /> : <DossierDocument pid={pid} doc={shown} />}
    </Sheet>
  );
}
