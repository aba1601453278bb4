#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include <string>
#include <vector>

namespace Tovrin {

struct ElfName {
    std::string ChineseSimplified, ChineseTraditionalHK, ChineseTraditionalTW, English;

    // For "tw", "zh-hk" and "en"; any other language gets the simplified one.
    const std::string& GetName(const std::string& language) const;
};
using SkillName = ElfName;
using SkillDescription = ElfName;

// In simplified Chinese it is either brief or detailed.
struct ElfDescription {
    std::string ChineseSimplifiedBrief, ChineseSimplifiedDetailed, ChineseTraditionalHK, ChineseTraditionalTW, English;
};

struct ElfSkill {
    SkillName Name;
    std::string TriggerTiming, SkillType;
    // In percent.
    int TriggerRate = 0;
    std::string Effect;
    std::vector<double> Parameters;
    int EnergyValue = 0;
    SkillDescription Description;
    std::string TriggerCondition;
    int UnlockStage = 0;
};

struct ElfData {
    int ElfId = 0;
    std::string ElfCode;
    int DisplayWeight = 0;
    ElfName Name;
    ElfSkill Skill;
    ElfDescription Description;
    int EnergyValue = 0, UnlockStage = 0;
    std::string Remarks;
};

// The designers' catalogue of the twelve sprites, for reference. The game itself goes by the server's configuration.
namespace ElfStaticData {

const std::vector<ElfData>& AllElves();
// Null when there is none.
const ElfData* GetElfById(int elfId);
const ElfData* GetElfByCode(const std::string& elfCode);
std::vector<ElfData> GetElvesSortedByDescendingId();

} // namespace ElfStaticData

} // namespace Tovrin
