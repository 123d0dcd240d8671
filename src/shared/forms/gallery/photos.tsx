import { Panel } from '@/kit/Panel';
import { DataPhotos } from '../DataPhotos';

const PHOTO = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"><path fill="#8aa" d="M0 0h4v3H0z"/><path fill="#345" d="M0 2h4v1H0zM1 0h.3v3H1z"/></svg>')}`;

export default function Photos() {
  const photos = { onAdd: () => {}, onRemove: () => {}, max: 3 };
  return (
    <Panel title="DataPhotos" bodyStyle={{ gap: 14 }}>
      <DataPhotos {...photos} list={[PHOTO]} />
      <DataPhotos {...photos} slots list={['', PHOTO, '']} />
    </Panel>
  );
}
