{Template {
  $classpath: "modules.kormex.templates.pages.DangerousGoodsPolicy",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.DangerousGoodsPolicyStyle"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }
}}

{var labels = moduleRes.res.dangerousGoodsPolicy.label/}

{macro main()}
  <div id="dangerousLayer" style="display: none">
    <div id="mask" class="popupMask"></div>
    <div class="modal modalDangerous">
      <div class="headerPop"><div class="titlePop">${labels.dangerousGoods|escapeforhtml}</div></div>
      <div class="contentPop">
        <div class="dangerousTitle">${labels.dg_title|escapeforhtml}</div>
        <div class="dangerousParagraph">${labels.dg_forbiddenItems|escapeforhtml}</div>
        <div class="iconsCenter">
          {foreach name inArray findGoods()}
            <div class="iconSection">
              {call icon(name)/}
              <div class="iconLabel">${labels[name]|escapeforhtml}</div>
            </div>
          {/foreach}
        </div>
        <div class="dangerousParagraph">${labels.dg_fine|escapeforhtml}</div>
        <div class="dangerousParagraph" style="padding-bottom: 6em">${labels.dg_exceptions|escapeforhtml}</div>
      </div>
      <div class="footerBottom">
        <button type="button" class="buttonOk" data-dismiss {on click { fn: "closeDangerousGoodsPopUp", scope: this }/}>${labels.close|escapeforhtml}</button>
      </div>
    </div>
  </div>
{/macro}

{/Template}
