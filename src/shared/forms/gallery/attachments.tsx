import { useState } from 'react';
import { Panel } from '@/kit/Panel';
import type { Attachment } from '../attachments';
import { FileList } from '../FileList';
import { PickedFiles } from '../PickedFiles';
import { StoredPhotos } from '../StoredPhotos';

const PHOTO = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"><path fill="#8aa" d="M0 0h4v3H0z"/><path fill="#345" d="M0 2h4v1H0zM1 0h.3v3H1z"/></svg>')}`;

const PICKED: Attachment[] = [
  { uri: PHOTO, mimeType: 'image/png' },
  { uri: 'a', name: 'Angebot Rostbau Straubing, Nachtrag 2.pdf', size: 1_900_000, mimeType: 'application/pdf' },
];

export default function Attachments() {
  const [files, setFiles] = useState(PICKED);
  const [photos, setPhotos] = useState(['kopfplatte', 'kran']);
  const [captions, setCaptions] = useState<Record<string, string>>({ kran: 'Kran steht auf der Zufahrt' });
  const stored = { photos, urlOf: () => PHOTO, onChange: setPhotos, path: '/api/claims.php?a=upload' };
  return (
    <>
      <Panel title="PickedFiles">
        <PickedFiles label="Anlagen" files={files} onChange={setFiles} />
      </Panel>
      <Panel title="FileList" bodyStyle={{ gap: 8 }}>
        <FileList
          files={[
            { name: 'Protokoll.pdf', size: 84_000, path: '/api/meetings.php?a=file&id=1', onRemove: () => {} },
            { name: 'Terminplan Montage Halle 3, Stand nach der Besprechung vom 3. Mai.xlsx', path: '/api/x' },
          ]}
        />
      </Panel>
      <Panel title="StoredPhotos" bodyStyle={{ gap: 14 }}>
        <StoredPhotos {...stored} label="Fotos" of="gallery 1" captionOf={file => captions[file] ?? ''} />
        <StoredPhotos
          {...stored}
          of="gallery 2"
          captionOf={file => captions[file] ?? ''}
          onCaption={(file, caption) => setCaptions({ ...captions, [file]: caption })}
        />
      </Panel>
    </>
  );
}
