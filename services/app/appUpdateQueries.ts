/*
 * Joins the server's latest build with the facts of the installed one and leaves the comparison to
 * newerBuild.
 */
import { useQuery } from '@tanstack/react-query'
import { lastInstalledAt, readAppFacts } from '@/device/system/appFacts'
import { newerBuild } from '@/domain/app/appVersion'
import { appBuildService } from './appUpdate'

/** Whether the service offers a newer package than the installed one. */
export function useBuildUpdateAvailable() {
  const { data, refetch } = useQuery({
    queryKey: ['app', 'latestBuild'],
    queryFn: appBuildService.latest,
    staleTime: 3_600_000,
  })
  // Read once and kept for good; until then the installation time is undefined.
  const { data: installedAt } = useQuery({
    queryKey: ['app', 'installedAt'],
    queryFn: lastInstalledAt,
    staleTime: Number.POSITIVE_INFINITY,
  })
  // An answer without an Android package gives an undefined latestBuild.
  const published = data?.android ?? {}
  const installed = { build: readAppFacts().build, at: installedAt }
  return { ...newerBuild(installed, published), latestBuild: published.build, refetch }
}
