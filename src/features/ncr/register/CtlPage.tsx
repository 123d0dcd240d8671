import { router } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { useWebDict, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { WT } from '@/kit/tables';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { replace } from '@/shell/links/go';
import { TrText } from '@/ui/TrText';
import { NcrControl } from '../parts/NcrControl';
import { FootCtx } from '../parts/useFoot';
import type { NcrScope } from '../records';
import { NcrFollowers } from '../repair/NcrFollowers';
import { useNcr } from '../useNcr';

/** Back to where the user came from; a link has nothing behind it. */
const goBack = () => (router.canGoBack() ? router.back() : replace({ pathname: '/ncr' }));

/** Where the parts of a non-conformance are checked, each on its own. */
export function CtlPage({ ncrKey, scope }: { ncrKey: string; scope: NcrScope }) {
  const dict = useWebDict('ncr.', 'in.', 'late.', 'common.', 'pr.st.');
  const { query, actions } = useNcr(ncrKey, scope);
  const { data: record } = query;
  const [foot, setFoot] = useState<ReactNode>(null);
  const title = record ? dotted(record.code, record.label || wt('ncr.no_part')) : wt('ncr.ck_page');
  return (
    <DataPage
      q={query}
      dict={dict}
      head={<PageHead pid={scope.pid} title={title || ' '} />}
      footer={foot && <View style={{ flex: 1 }}>{foot}</View>}
    >
      {shown => (
        <FootCtx value={setFoot}>
          <Button
            sm
            kind="ghost"
            icon="back"
            title={wt('ncr.ar_back')}
            onPress={goBack}
            style={{ alignSelf: 'flex-start' }}
          />
          {!!shown.descr && (
            <TrText numberOfLines={3} style={WT.body}>
              {shown.descr}
            </TrText>
          )}
          {!!shown.responsible && (
            <TrText style={WT.note}>
              {wt('ncr.col.resp')}: {shown.responsible}
            </TrText>
          )}
          <NcrFollowers record={shown} actions={actions} />
          {shown.multi?.parts.length ? (
            <NcrControl isPage record={shown} actions={actions} />
          ) : (
            <EmptyList none={wt('ncr.p_empty')} noMatch={null} done={null} />
          )}
        </FootCtx>
      )}
    </DataPage>
  );
}
