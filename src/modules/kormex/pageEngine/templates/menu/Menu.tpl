{Template {
  $classpath: "modules.kormex.pageEngine.templates.menu.Menu",
  $hasScript: true,
  $css: ["modules.kormex.pageEngine.templates.menu.MenuStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.FrameIcons"
  }
}}

/* The user who was logged in when this page was created. */
{var user = moduleCtrl.getUser()/}

{macro main(pageId)}
  <div class="menuSwipedisabled">
    {if isOffline()}{call sectionOffline(pageId)/}{else/}{call sectionNavigation(pageId)/}{/if}
  </div>
{/macro}

{macro sectionNavigation(pageId)}{call menu(createOnlineMenuEntries(pageId))/}{/macro}

{macro sectionOffline(pageId)}{call menu(createOfflineMenuEntries(pageId))/}{/macro}

{macro menu(entries)}
  <header id="left-menu-header" class="menuHeader leftMenu">
    <div class="sideMenuHeaderContent title" role="heading" aria-level="1">${getLabel("home", "Menu")|escapeforhtml}</div>
    {if user && moduleCtrl.getUser()?.logged}
      <div class="subtitle">${user.firstName|escapeforhtml} ${user.lastName|escapeforhtml}</div>
    {/if}
  </header>
  <div id="leftMenuActions" class="leftMenu">
    <div class="leftMenuContent">
      {foreach entry inArray entries}{call line(entry)/}{/foreach}
    </div>
  </div>
{/macro}

{macro line(entry)}
  {var isPrivacy = entry.icon == "ico_privacy"/}
  <div class="${entry.isSelected ? "selected" : ""}">
    <div {if entry.id}id="${entry.id|escapeforhtml}"{/if} class="leftMenuActionLine" {if entry.isSelected}aria-current="page"{/if} {call common.chooseTouchAction(entry.action, this, entry.args)/}>
      <span class="leftMenuIcon ${isPrivacy ? "privacyIcon" : ""}">{call icon(entry.icon)/}</span>
      <span class="leftMenuIconLabel ${entry.counter ? "counted" : ""}">${entry.label|escapeforhtml}</span>
      {if entry.counter}{call counter(entry.counter)/}{/if}
    </div>
  </div>
{/macro}

{macro counter(counter)}
  <span class="menuButton" id="${counter.id|escapeforhtml}">{if counter.count === null}{call waitingImage()/}{else/}${counter.count|escapeforhtml}{/if}</span>
{/macro}

{macro waitingImage()}
  <img src="modules/kormex/img/icons/KoRM_loader.gif" alt="" style="width: 25px; height: 25px">
{/macro}

{/Template}
