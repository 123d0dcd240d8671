import type { ReactNode } from 'react';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Page } from '@/shell/frame/Page';
import { replace } from '@/shell/links/go';
import { paramsOf } from '../rules/listing';
import type { Place } from '../rules/places';

/** In place of a request that was deleted: the way back to the others. */
export const Deleted = ({ head, place: { sid, pid } }: { head: ReactNode; place: Place }) => (
  <Page>
    {head}
    <NoteBox>{wt('p5.buy.deleted')}</NoteBox>
    <Button
      title={wt('p5.buy.title')}
      onPress={() => replace({ pathname: '/purchase', params: paramsOf({ sid, pid }) })}
      style={{ alignSelf: 'flex-start', marginTop: 12 }}
    />
  </Page>
);
