/*
 * Lets the user compare both uploaded pictures once more before the task is submitted. It reads
 * everything from the shared controller, so it shows what was uploaded on the task page and must
 * be opened while that page still keeps its screenshots.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, View } from 'react-native';
import { ScrollPage, Text, WideButton } from '@/components';
import { quietly } from '@/services/quietly';
import { radius, spacing } from '@/theme';
import { look, taskColors } from '../components/look';
import { ExperienceTaskController } from './ExperienceTaskController';

/**
 * Gets the uploaded URL, not the local file, so the user sees what will be submitted. An empty URL
 * leaves only the title.
 */
const UploadedPicture = ({ title, uri }: { title: string; uri: string }) => (
  <View style={look.card}>
    <Text text={title} weight="600" style={look.text} />
    {!!uri && <Image source={{ uri }} resizeMode="cover" style={styles.picture} />}
  </View>
);

/**
 * `canSubmit` turns false as soon as a submission starts, which disables the button, and a failure
 * enables it again. `claim` has by then reported the error but still rejects, hence `quietly`.
 */
export const ExperienceTaskCheckScreen = observer(() => {
  const controller = ExperienceTaskController.shared();
  return (
    <ScrollPage title="核对提交信息">
      <View style={styles.notice}>
        <Text
          text="请确认「广告截图」和「体验截图」是否一致并符合要求"
          size="12"
          style={[look.red, look.centred]}
        />
      </View>
      <UploadedPicture title="广告截图" uri={controller.adScreenshot.url} />
      <UploadedPicture title="体验截图" uri={controller.trialScreenshot.url} />
      <Text text="频繁提交作弊信息可能扣除1~10倍积分" size="12" style={[look.red, look.centred]} />
      <WideButton
        text="确认提交"
        disabled={!controller.canSubmit}
        onPress={() => quietly(controller.didConfirmSubmitClicked())}
      />
    </ScrollPage>
  );
});

const styles = StyleSheet.create({
  notice: { padding: spacing.$10, borderRadius: radius.$10, backgroundColor: taskColors.paleRed },
  picture: { height: 145, marginTop: spacing.$10, borderRadius: radius.$10 },
});
